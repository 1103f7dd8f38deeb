import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The days of the week on which each faction's tower is open. */
export class RaceTowerOpenTpl extends rowsOf({
  race: int("种族"),
  campRes: text("阵营图标"),
  desc: text("开放说明"),
  time: text("开放时间"),
}) {}
