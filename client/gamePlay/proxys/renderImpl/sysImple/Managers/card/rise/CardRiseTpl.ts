import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The layers of realms: each is broken through by a star task. */
export class CardRiseTpl extends rowsOf({
  id: int("主键"),
  /** A hero's form; each realm is one. */
  cardID: int("卡牌id"),
  /** From 1 on. */
  taskLev: int("任务等级"),
  /** The skill of the realm. */
  buffID: int("BUFID"),
  buffLev: int("BUFLEV"),
  task: int("任务ID"),
  name: text("境界名称"),
  icon: text("境界图标"),
  /** A status and its level, "0" for none. */
  buff: text("展示BUFF"),
}) {}

export type Layer = RowOf<CardRiseTpl>;

declare global {
  interface TplRows {
    mydb_feishengjineng_tbl: Layer;
  }
}
