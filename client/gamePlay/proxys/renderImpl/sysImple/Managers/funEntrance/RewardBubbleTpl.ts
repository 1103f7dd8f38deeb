import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { column, int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A local time such as "2021-1-12-06-52-10", in seconds since 1970. */
const time = (heading: string) => column(heading, cell => TimerServer.getTimeByDay(cell.split("-")) / 1000);

/** Bubbles that the home screen shows for a while: from the first second to the one after the last. */
export class RewardBubbleTpl extends rowsOf({
  id: int("序号"),
  open: time("显示时间"),
  close: time("关闭时间"),
  res: text("气泡图"),
}) {}
