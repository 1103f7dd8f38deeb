/*
 * Shows the outcome of a duel: the win or loss, the change in points, the tier and the prizes.
 * showRet stores the result and opens the panel, and afterOpen fills it part by part. The tier is
 * drawn in one of two ways: progress bars if it stayed the same, or the old and new emblems side
 * by side if it changed. On closing, krField is told whether the player chose to go back to the
 * system.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { chaofanduanwei6UI } from "#ui/chaofanduanwei6UI";
import { announceEnd, slideIn } from "../../arena/fightEnd";
import { CombatStatisticsPanel } from "../../combat/statistics/CombatStatisticsPanel";
import { ItemTool } from "../../item/ItemTool";
import { ManagerBase } from "../../ManagerBase";
import { LastingEffect } from "../../Others/LastingEffect";
import { single } from "../../Others/single";
import { Emblem } from "./Emblem";
import { findTier, pointsIn } from "./tiers";

type Result = netData.stReturnDuanweiBattleResult;

const ITEM_WIDTH = 106;

/** How a duel has ended, and what it means for the player's tier. */
export class KRChlgRetPanel extends ManagerBase<chaofanduanwei6UI> {
  protected override readonly keepsOthers = true;

  private _result?: Result;
  private _back2Sys = false;
  private readonly _effect = new LastingEffect();
  /**
   * One for each box, since an Emblem remembers what it last showed and skips drawing the same
   * again.
   */
  private readonly _emblems = { now: new Emblem(), last: new Emblem(), next: new Emblem() };

  static readonly getMe = single(() => create(KRChlgRetPanel, chaofanduanwei6UI));

  showRet(result: Result): void {
    this._result = result;
    this.openMe();
  }

  override afterOpen(): void {
    const { _ui: ui, _result: result } = this;
    if (!result) return;
    // A result without a fight record counts as a loss.
    const hasWon = result.fightresult?.win ?? false;
    announceEnd(hasWon, this._effect, ui.imgEff, ui.imgAdptBg);
    ui.labFuben.text = QueryTools.findTpl(result.fightresult?.insid ?? 0, "mydb_fightins_tbl")?.typeName;
    this.showChange(result);
    this.showTier(result);
    const items = ItemTool.querySrvItems(result.prizes);
    ui.listItems.array = items;
    // Fits the list to its items, with gaps only between them: three items with gaps of 10 give 3
    // * 116 - 10 = 338.
    ui.listItems.width = items.length * (ITEM_WIDTH + ui.listItems.spaceX) - ui.listItems.spaceX;
  }

  private showChange({ oldVal, newVal }: Result): void {
    const { imgPtArrow, imgPtArrow1, labAddPoints, labAddPoints1, labTotalPoints } = this._ui;
    for (const arrow of [imgPtArrow, imgPtArrow1]) {
      arrow.visible = newVal !== oldVal;
      // The arrow picture points up, and a negative scale flips it for a loss.
      arrow.scaleY = newVal > oldVal ? 1 : -1;
    }
    // A loss brings its own minus sign: from 1200 to 1185 shows -15.
    for (const label of [labAddPoints, labAddPoints1]) label.text = newVal === oldVal ? "不变" : newVal - oldVal;
    labTotalPoints.text = `精英积分：${newVal}`;
  }

  private showTier({ oldId, newId, newVal, newTmpVal }: Result): void {
    const { _ui: ui, _emblems: emblems } = this;
    const [last, next] = [findTier(oldId), findTier(newId)];
    // The total is turned into points within the new tier, which the label and the upper bar use.
    const points = pointsIn(newId, newVal);
    const isSame = oldId === newId;
    for (const part of [ui.boxLev, ui.prgUpLev, ui.prgDownLev, ui.labPoints]) part.visible = isSame;
    ui.boxUpLev.visible = !isSame;
    ui.labCurPoitns.text = `段位积分：${points}`;
    if (isSame) {
      ui.labLev.text = next?.name;
      ui.labPoints.text = `${points}/${next?.reqPoints}`;
      // A bar is full at 1, so 120 of 100 points still gives 1. Without a tier the divisor is 1,
      // which avoids NaN.
      ui.prgUpLev.value = Math.min(1, points / (next?.reqPoints ?? 1));
      // This bar follows newTmpVal, a count of its own, against the tier's downPoints.
      ui.prgDownLev.value = Math.min(1, newTmpVal / (next?.downPoints ?? 1));
      return emblems.now.show(ui.boxLevEff, next);
    }
    ui.labLastLev.text = last?.name;
    ui.labNewLev.text = next?.name;
    emblems.last.show(ui.boxLastLevEff, last);
    emblems.next.show(ui.boxNewLevEff, next);
    slideIn(ui.boxLastLevEff, ui.boxNewLevEff);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnBack2Sys, btnConfirm, btnStatistics } = this._ui;
    const record = this._result?.fightresult;
    // Opening the statistics leaves this panel open, as only the other two buttons get past the
    // next check.
    if (target === btnStatistics && record) CombatStatisticsPanel.getMe().showStatistics(record);
    if (target !== btnBack2Sys && target !== btnConfirm) return;
    // Has to be set before closeMe, because afterClose hands it on.
    this._back2Sys = target === btnBack2Sys;
    this.closeMe();
  }

  override afterClose(): void {
    this._effect.clear();
    SysRef.krField.checkCloseFieldRelative(this._back2Sys);
  }
}
