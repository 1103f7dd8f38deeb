import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What the best of the endless trial get every day. */
export class EndlessRwdTpl extends rowsOf({
  /** The last place that gets it. */
  id: int("id"),
  /** Items by ";", each with its count behind a ",". */
  rwd: text("排名奖励"),
}) {}

export type EndlessRwdRow = RowOf<EndlessRwdTpl>;

declare global {
  interface TplRows {
    mydb_wujinshilianjiangli_tbl: EndlessRwdRow;
  }
}
