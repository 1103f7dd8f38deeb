import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What heroes for hire wear, by their jobs and stars. */
export class HExpdTavernTpl extends rowsOf({
  id: int("主键"),
  job: int("英雄职业"),
  star: int("英雄星级"),
  equipInfo: text("对应装备"),
  runeInfo: text("对应符文"),
  fateInfo: text("对应运势"),
  /** "1_level", or beginning with 0 for none. */
  jewel: text("挂接异宝"),
  fairy: text("挂接仙器"),
}) {}
