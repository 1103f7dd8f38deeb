import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The stages of the challenge book, round by round. */
export class ChlgBookTpl extends rowsOf({
  index: int("序号"),
  round: int("轮数"),
  roundName: text("标识字"),
  /** Counted from 1 in its round. */
  chapter: int("关数"),
  bossID: int("boss怪物ID"),
  res: text("关卡资源图"),
  modelBoss: text("boss模型id"),
  nameBoss: text("boss名称"),
  endTime: int("创角时间"),
  rwds: text("关卡奖励"),
  /** Its battle. */
  mapID: int("引用副本id"),
  /** The combat power that players should have. */
  cp: int("副本推荐战力"),
  /** A stage with these is hidden: it shows when another was cleared so many seconds after the round's beginning. */
  hideBossChapter: int("隐藏关开启需通关关卡"),
  hideBossEndTime: int("隐藏关开启需在通关时间"),
}) {}

export type ChlgBookRow = RowOf<ChlgBookTpl>;

declare global {
  interface TplRows {
    mydb_GuoGuanZhanJiang_tbl: ChlgBookRow;
  }
}
