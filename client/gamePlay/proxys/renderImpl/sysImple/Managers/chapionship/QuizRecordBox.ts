/*
 * Draws one bet of the player: the stage and round, both opponents, and the outcome at the side he
 * backed. Its look button asks chapionShipManager for the match.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import { type BetParts, showOutcome } from "./betCell";
import { PeriodType } from "./PeriodType";
import { showWho } from "./showWho";

/** A bet of the player, and what has become of it. */
export class QuizRecordBox extends ListCell<netData.pbClBetTotalSingle, BetParts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override render({ betinfo: bet, fightinfo: fight }: netData.pbClBetTotalSingle): void {
    if (!bet || !fight) return;
    const { parts } = this;
    const { othersManager } = SysRef;
    parts.imgRound.skin = PeriodType.getRacePeriod(bet.period);
    // Rounds of a bet count from 0, the pictures from 1, so round 0 shows the word for round 1.
    parts.imgGrade.skin = PeriodType.getRoundPeriod(bet.round + 1);
    showWho(parts.imgAttackHead, parts.border, fight.attackerHeadId, fight.attackerheadframe, fight.attackBotId);
    showWho(parts.imgEnemyHead, parts.rivalBorder, fight.enemyHeadId, fight.enemyheadframe, fight.enemyBotId);
    parts.labAttackName.text = othersManager.getPlatformName(fight.attackername);
    parts.labEnemyName.text = othersManager.getPlatformName(fight.enemyname);
    const { betonside: side, betnum: stake } = bet;
    // The same reckoning as in QuizPanel, so the gain agrees with the payout promised there: 25
    // coins at a rate of 18000 give 45. It is worked out for lost bets too; showOutcome picks
    // between gain and stake by the winner.
    const gain = Math.floor((stake * QueryTools.getConstant(constants.CHAMPIONSHIP_RATE)) / 10_000);
    showOutcome(parts, { side, winside: fight.winside, stake, gain });
  }

  private clicked({ target }: ClickEvent): void {
    const fight = this.dataSource?.fightinfo?.fightid;
    // A bet whose match is missing or has the id 0 asks for nothing.
    if (fight && target === this.parts.btnLook) SysRef.chapionShipManager.askFight(fight);
  }
}
