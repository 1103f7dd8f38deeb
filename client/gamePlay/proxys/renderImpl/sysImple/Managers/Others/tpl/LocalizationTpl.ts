import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** Short texts, with a column for each language. */
export class LocalizationTpl extends rowsOf({
  id: int("Index"),
  zh_cn: text("zh_cn"),
}) {}

declare global {
  interface TplRows {
    mydb_localization_tbl: RowOf<LocalizationTpl>;
  }
}
