import { inMs } from "#client/game/resource/format/times";
import { Period, SubPeriod } from "#client/gamePlay/rules/warGodBattlefield";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { countDown, fromNow, stopCountDown } from "../../Others/countDown";
import type { Fight } from "./matches";

const OVER = "已结束";

/** The second at which the bets on a match that isn't decided are closed; 0 when none are taken. */
function closingOf(fight: Fight): number {
  const { wbInfoManager } = SysRef;
  if (fight.period === Period.GROUPS) return fromNow(wbInfoManager.getTimeXzs() / inMs.second);
  const round = wbInfoManager.getRoundInfo(fight.belongtype);
  const isOpen = round?.subperiod === SubPeriod.BETTING && round.roundindex === wbInfoManager.getRound3(fight);
  return isOpen ? round.roundstarttime + wbInfoManager.preTime : 0;
}

/** Counts down how long bets on a match are taken. */
export function countBets(label: Label, fight: Fight, isDecided = false): void {
  stopCountDown(label);
  const closing = isDecided ? 0 : closingOf(fight);
  if (closing <= fromNow(0)) label.text = OVER;
  else
    countDown(label, closing, "[hh]:[mm]:[ss]", () => {
      label.text = OVER;
    });
}
