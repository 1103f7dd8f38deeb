import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { countDown, stopCountDown } from "../Others/countDown";
import { MapActType } from "../Others/MapActType";
import type { ChapionRaceBox } from "./ChapionRaceBox";
import { PeriodType } from "./PeriodType";
import { isFought, type RaceSide } from "./raceSides";

/** What the screens have that show a match with both line-ups. */
export interface MatchScreen {
  boxLeft: ChapionRaceBox;
  boxRight: ChapionRaceBox;
  btnLook: Button;
  btnData: Container;
  labRound: Label;
  labRoundPeriod: Label;
  labTime: Label;
  imgRound: Picture;
  imgGrade: Picture;
}

const CLOCK = "[hour]:[mm]:[ss]";

/** Counts down to the end of the phase that runs or, while the championship is closed, to the next opening. */
export function showSchedule({ labRoundPeriod, labTime }: MatchScreen): void {
  const { chapionState, data } = SysRef.chapionShipManager;
  if (!chapionState || (chapionState.open && !data)) return;
  labRoundPeriod.text = chapionState.open ? PeriodType.getRoundPeriodDesc(data!.roundperiod) : "开启倒计时";
  stopCountDown(labTime);
  countDown(labTime, chapionState.open ? data!.nextroundperiodtime : chapionState.nextopentime, CLOCK);
}

/** The most rounds of a battle of the championship. */
const roundLimit = (): number =>
  TplTable.getTbl("mydb_fightins_tbl").getTplUnits({ mapActType: MapActType.CHAPIONSHIP })[0]?.maxRound ?? 0;

/** Shows a match; before it was fought there is nothing to watch. */
export function showFight(
  screen: MatchScreen,
  { period, round, roundnum, winside }: netData.pbClFightSingle,
  [left, right]: readonly [RaceSide, RaceSide],
): void {
  const canWatch = isFought(winside);
  screen.boxLeft.dataSource = left;
  screen.boxRight.dataSource = right;
  screen.labRound.text = canWatch ? `${roundnum}/${roundLimit()}` : "";
  screen.btnLook.disabled = !canWatch;
  screen.btnData.visible = canWatch;
  screen.imgRound.skin = PeriodType.getRacePeriod(period);
  screen.imgGrade.skin = PeriodType.getRoundPeriod(round + 1);
}

/** Plays the fight of a side, or shows its statistics. */
export function lookAtFight(side: RaceSide | undefined, asStatistics = false): void {
  if (side?.fightid && isFought(side.win)) SysRef.chapionShipManager.askFight(side.fightid, Number(asStatistics));
  else SendMsgTools.message("比赛尚未开始");
}
