import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A reward for what is recharged on one day. */
export class DayChargeTpl extends rowsOf({
  id: int("序号"),
  /** 1: for a day of the server, 2: for a weekday. */
  type: int("类型"),
  gear: int("档位"),
  /** Days of the server from 0 on, weekdays from Sunday on. */
  time: int("时间要求"),
  rwds: text("奖励"),
  yb: int("需求元宝"),
}) {}
