import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The floors of the endless trial. */
export class EndlessTpl extends rowsOf({
  wave: int("波数"),
  insID: int("副本id"),
  /** For coming there for the first time; only some floors have one. */
  firstRwd: text("首通奖励"),
  rwd: text("每日奖励"),
  /** The server draws the blessings from these. */
  buff1: text("增益buff池1"),
  buff2: text("增益buff池2"),
  buff3: text("增益buff池3"),
}) {}

export type EndlessRow = RowOf<EndlessTpl>;

declare global {
  interface TplRows {
    mydb_wujinshilian_tbl: EndlessRow;
  }
}
