import { int, type RowOf, rowsOf, text } from "./columns";

/** The pieces that random role names are put together from. */
export class NameTpl extends rowsOf({
  char: text("字库内容_su8"),
  /** 1 first part, 2 second part for men, 3 for women, 4 for both. */
  tag: int("字库标志"),
}) {}

declare global {
  interface TplRows {
    mydb_playername_tbl_utf8: RowOf<NameTpl>;
  }
}
