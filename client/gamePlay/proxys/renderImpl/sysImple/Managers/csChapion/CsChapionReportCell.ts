/*
 * Draws one row of the player's matches and replays its fight on a click. Unlike the list of bets
 * it already holds the id of the fight, so it goes straight to the video manager without asking
 * the championship first.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import { type ReportParts, showReport } from "../chapionship/reportCell";
import { ListCell } from "../Others/ListCell";
import { FightType } from "../video/FightType";
import { OperType } from "../video/OperType";
import { CsPeriodType } from "./CsPeriodType";
import { lookOf } from "./csSides";

type Log = netData.stCrsChampionLog;

/** A match of the player across servers. */
export class CsChapionReportCell extends ListCell<Log, ReportParts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override render({ stage, round, winside, leftSide, rightSide, fightId }: Log): void {
    const { imgRound, imgGrade, btnLook } = this.parts;
    imgRound.skin = CsPeriodType.getRacePeriod(stage);
    imgGrade.skin = CsPeriodType.getRoundPeriod(round);
    // Without a recorded fight the button is locked, and clicked checks the same id again.
    btnLook.disabled = !fightId;
    // behind the selection nobody gets points
    const points = stage === CsPeriodType.TRIAL ? QueryTools.getConstant(constants.CROSS_CHAMPIONSHIP_WIN) : 0;
    // The left side comes first in the pair, which is the order that winside refers to.
    showReport(this.parts, [lookOf(leftSide), lookOf(rightSide)], winside, points);
  }

  private clicked({ target }: ClickEvent): void {
    const fight = this.dataSource?.fightId;
    if (fight && target === this.parts.btnLook)
      SysRef.videoManager.replay(FightType.CS_CHAPION, fight, OperType.CS_CHAPION);
  }
}
