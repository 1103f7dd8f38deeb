import { int, ints, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What becomes of so many divine stones of a quality. */
export class RuneComTpl extends rowsOf({
  index: int("索引"),
  type: int("道具类型"),
  lev: int("材料等阶"),
  quality: int("材料品质"),
  /** The stone that a success gives. */
  sucItems: int("成功获得符文"),
  /** How many stones it takes. */
  cnt: int("材料数量"),
  /** In hundredths of a percent. */
  rate: int("成功率"),
  cost: ints("消耗资源"),
  failItems: text("失败获得道具"),
  reqLev: int("需要等级"),
}) {}
