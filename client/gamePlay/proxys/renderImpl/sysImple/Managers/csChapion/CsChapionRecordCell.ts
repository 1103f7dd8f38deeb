/*
 * Draws one row of the list of bets: both players, the round, the stake and the outcome. A click
 * on the button asks the manager for the fight, which comes back from the server.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import type { Button } from "#engine/controls/Button";
import { SysRef } from "#sys/SysRef";
import { type BetParts, showOutcome } from "../chapionship/betCell";
import { ListCell } from "../Others/ListCell";
import { CsChapionOperType } from "./CsChapionOperType";
import { CsPeriodType } from "./CsPeriodType";
import { lookOf } from "./csSides";

type Guess = netData.stCrsChampionGuesscell;

/** A bet of the player across servers, and what has become of it. */
export class CsChapionRecordCell extends ListCell<Guess, BetParts & { btnLook: Button }> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override render({ stLog: match, side, nVal: stake }: Guess): void {
    // Without a match there is nothing to draw, and the controls stay as they were.
    if (!match) return;
    const { parts } = this;
    const [left, right] = [lookOf(match.leftSide), lookOf(match.rightSide)];
    const { othersManager } = SysRef;
    parts.imgRound.skin = CsPeriodType.getRacePeriod(match.stage);
    parts.imgGrade.skin = CsPeriodType.getRoundPeriod(match.round);
    left.showHead(parts.imgAttackHead, parts.border);
    right.showHead(parts.imgEnemyHead, parts.rivalBorder);
    parts.labAttackName.text = othersManager.getPlatformName(left.name);
    parts.labEnemyName.text = othersManager.getPlatformName(right.name);
    // A pair that hasn't fought yet has no record to watch.
    parts.btnLook.disabled = !match.fightId;
    // Rounded down to whole coins: a stake of 5 at a factor of 1.5 would give 7.
    const gain = Math.floor(stake * CsPeriodType.PERCENT);
    showOutcome(parts, { side, winside: match.winside, stake, gain });
  }

  private clicked({ target }: ClickEvent): void {
    const pair = this.dataSource?.stLog?.battleTmpId;
    // Sends the number of the pair, not the id of the fight; an entry without a pair ignores the
    // click.
    if (pair && target === this.parts.btnLook) SysRef.csChapion.ask(CsChapionOperType.REQ_VEDIO, pair);
  }
}
