import { int, type RowOf, real, rowsOf, text } from "./columns";

/** The global constants of the game, read by their ids everywhere. */
export class GamePlayTpl extends rowsOf({
  id: int("编号(必填，顺序)|id"),
  value: real("值(必填)|value"),
  desc: text("说明|des"),
}) {}

declare global {
  interface TplRows {
    mydb_quanju_tbl: RowOf<GamePlayTpl>;
  }
}
