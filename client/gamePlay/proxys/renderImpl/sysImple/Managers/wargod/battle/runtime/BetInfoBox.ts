/*
 * Draws one bet of the player as a list cell: the stage, both opponents with head and frame, and
 * the outcome with stake and gain. The data comes in two halves, info for the bet itself and
 * simple for the match it was placed on. The look button opens the records of that match.
 */
import { payoutOf } from "#client/gamePlay/rules/warGodBattlefield";
import { SysRef } from "#sys/SysRef";
import { type BetParts, showOutcome } from "../../../chapionship/betCell";
import { FeatureTool } from "../../../feature/FeatureTool";
import { found } from "../../../found";
import { ListCell } from "../../../Others/ListCell";
import type { PlacedBet } from "../WgBattleInfoManager";

/** A bet of the player, and what has become of it. */
export class BetInfoBox extends ListCell<PlacedBet, BetParts> {
  protected override prepare(): void {
    this.parts.btnLook.on("click", this, this.look);
  }

  protected override render({ info, simple }: PlacedBet): void {
    const { parts } = this;
    const { wbInfoManager, othersManager } = SysRef;
    parts.imgRound.skin = wbInfoManager.getPeriod(info.period) ?? "";
    parts.imgGrade.skin = wbInfoManager.getRound2(info.round);
    parts.imgAttackHead.resID = FeatureTool.getIcon(simple.attackerheadid);
    parts.imgEnemyHead.resID = FeatureTool.getIcon(simple.enemyheadid);
    FeatureTool.setCosPortBorder(parts.border, simple.attackerheadframeid);
    FeatureTool.setCosPortBorder(parts.rivalBorder, simple.enemyheadframeid);
    parts.labAttackName.text = othersManager.getPlatformName(simple.attackername);
    parts.labEnemyName.text = othersManager.getPlatformName(simple.enemyname);
    const { betside: side, betnum: stake } = info;
    // The gain is worked out from the stake for every bet, won or not; winside goes along to tell
    // how it ended.
    showOutcome(parts, { side, winside: simple.winside, stake, gain: payoutOf(stake, wbInfoManager.succScale) });
  }

  private look(): void {
    const bet = this.dataSource;
    // An empty cell or a bet whose match has no fightid has nothing to open.
    if (!bet?.simple.fightid) return;
    const { attackername, enemyname, recordid } = bet.simple;
    const { period, round } = bet.info;
    // The panel gets just the names and the stage here, as a bet carries no full match; the round
    // of the bet is passed as roundindex.
    found("RecTip")
      ?.getMe()
      .open({
        p1: { playername: attackername },
        p2: { playername: enemyname },
        fightids: recordid,
        info: { period, roundindex: round },
      });
  }
}
