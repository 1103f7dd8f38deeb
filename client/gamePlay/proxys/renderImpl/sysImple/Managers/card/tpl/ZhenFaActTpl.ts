import { int, ints, pairs, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The formation arrays: what they look like, and what it takes to have them. */
export class ZhenFaActTpl extends rowsOf({
  index: int("主键"),
  type: int("阵法类型"),
  res: text("资源图"),
  bigRes: text("列表图标"),
  wordRes: text("文字图标"),
  /** The title on the screen of the arrays. */
  word: text("布阵文字"),
  desc: text("阵法简介"),
  name: text("阵法名称"),
  /** 0 for one that is still to come. */
  canAct: int("允许激活"),
  /** Achievements. */
  task: ints("激活任务", "|"),
  itemCost: pairs("激活消耗道具"),
  /** Heroes of a camp and star, or of one form; "0" for the other of the two. */
  campCost: text("激活消耗卡牌"),
  cardCost: text("激活消耗指定卡牌"),
}) {}

export type ArrayKind = RowOf<ZhenFaActTpl>;

declare global {
  interface TplRows {
    mydb_zhenfaact_tbl: ArrayKind;
  }
}
