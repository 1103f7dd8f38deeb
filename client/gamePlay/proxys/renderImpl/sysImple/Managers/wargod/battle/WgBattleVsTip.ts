/*
 * Shows one match with both teams, its result if there is one, and a button for a bet on each
 * side. renderInfo hands the match to the manager, draws it and lets refresh set the buttons,
 * which can also be called alone once a bet is placed. A click on a side goes through bet, which
 * checks the phase and works out the highest stake before the bet panel opens.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { isLimitedByRound, SubPeriod } from "#client/gamePlay/rules/warGodBattlefield";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { wushentanzi5UI } from "#ui/wushentanzi5UI";
import { CardFormatType } from "../../card/format/CardFormatType";
import { single } from "../../Others/single";
import { CoinType } from "../../shop/CoinType";
import { TipsBase } from "../../tips/TipsBase";
import { countBets } from "./countBets";
import { type MatchData, showOccasion, sidesOf } from "./matches";
import { WgBattleBetTip } from "./WgBattleBetTip";

/** A match with both teams, on which the player can bet. */
export class WgBattleVsTip extends TipsBase<wushentanzi5UI, MatchData> {
  static readonly getMe = single(() => create(WgBattleVsTip, wushentanzi5UI));

  override initPanel(): void {
    this._ui.boxRight.fmts = CardFormatType.FMTS2;
    this._ui.btnLook.visible = false;
  }

  override renderInfo(): void {
    const { _ui: ui } = this;
    const { info, winside, p1, p2 } = this._info;
    const { wbInfoManager } = SysRef;
    wbInfoManager.setSimple(this._info);
    // in a bracket the sides may be shown the other way round
    const winner = [p1, p2][winside];
    // Turns winside, which counts in the order p1, p2, into an index of playerinfos. If p1 is
    // playerinfos[1] and winside is 0, the result is 1. The search goes by identity, so p1 and p2
    // must be the very objects from playerinfos; a winside of -1 finds no winner and stays -1.
    const [left, right] = sidesOf(info, winner ? info.playerinfos.indexOf(winner) : -1);
    ui.boxLeft.dataSource = left;
    ui.boxRight.dataSource = right;
    showOccasion(ui, info.period, wbInfoManager.getRound(info), [67, 102]);
    countBets(ui.labTime, info, winner !== undefined);
    this.refresh();
  }

  /** Whether the player has bet on this match. */
  refresh(): void {
    if (!this.isOpen) return;
    const isBetted = SysRef.wbInfoManager.isBetted(this._info.info.fightid);
    // Both buttons are locked together, so a bet on one side also rules out the other.
    for (const button of [this._ui.btnQuizLeft, this._ui.btnQuizRight]) {
      button.disabled = isBetted;
      button.label = isBetted ? "已投注" : "投注";
    }
  }

  private bet(side: number): void {
    const { fightid, belongtype, period, roundindex, playerinfos } = this._info.info;
    const { wbInfoManager, othersManager } = SysRef;
    // Without round info the phase counts as 0, which lets the bet go on; only phases after
    // betting are turned away.
    if ((wbInfoManager.getRoundInfo(belongtype)?.subperiod ?? 0) > SubPeriod.BETTING)
      return SendMsgTools.message("当前不是竞猜阶段");
    const player = playerinfos[side];
    if (!player) return;
    const count = CoinType.getCoinNum(CoinType.KR_RANK);
    // The round matters for the limit only in periods that isLimitedByRound names.
    const limit = wbInfoManager.getMaxBet(period, isLimitedByRound(period) ? roundindex : undefined);
    const name = othersManager.getPlatformName(player.playername);
    // The stake is capped by purse and limit alike: 300 coins under a limit of 500 give a max of
    // 300.
    WgBattleBetTip.getMe().showPanel({ fightid, count, name, max: Math.min(count, limit), side });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnQuizLeft, btnQuizRight, btnRecord } = this._ui;
    if (target === btnQuizLeft) this.bet(0);
    else if (target === btnQuizRight) this.bet(1);
    else if (target === btnRecord) SysRef.wbInfoManager.openBetInfoTip();
  }
}
