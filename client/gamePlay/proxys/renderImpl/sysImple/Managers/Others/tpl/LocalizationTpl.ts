import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** Short texts, with a column for each language. */
export class LocalizationTpl extends rowsOf({
  id: int("Index"),
  zh_cn: text("zh_cn"),
}) {}
