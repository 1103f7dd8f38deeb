import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The cities whose players have a chat of their own. */
export class CityChatTpl extends rowsOf({
  id: int("序号"),
  province: text("省份名称"),
  provinceID: int("省份ID"),
  city: text("城市名称"),
  cityID: int("城市ID"),
  deleted: int("deleted"),
}) {}
