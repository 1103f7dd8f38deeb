import { int, optionalInt, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** An activity that is announced before it begins. */
export class ActivityNoticeTpl extends rowsOf({
  index: int("序号"),
  picRes: text("活动资源图"),
  /** The beginning, as in "2027-1-1-0-0-0". */
  beginTime: text("固定日期活动开始时间"),
  /** The server has to be open for more days than these. */
  isOpen: int("开服时间显示"),
  /** How many days after the server's opening it begins; 0 for a date. */
  openSrvSec: int("开服活动时间"),
  /** After how many days it comes round again; 0 for one that comes once. */
  period: optionalInt("周期"),
}) {}
