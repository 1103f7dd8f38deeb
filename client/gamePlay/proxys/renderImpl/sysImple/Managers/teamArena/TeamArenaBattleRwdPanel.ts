/*
 * Shows the outcome of a team fight and works out the new points on the client from the last
 * battle. `openPanel` stores the battle, and `afterOpen` draws from it: the ending, the name of
 * the fight, and then the points. Depending on whether the tier changes, `showPoints` fills one of
 * two boxes.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { zudui8UI } from "#ui/zudui8UI";
import { announceEnd, slideIn } from "../arena/fightEnd";
import { showBasePicture } from "../grid/basePicture";
import { ManagerBase } from "../ManagerBase";
import { LastingEffect } from "../Others/LastingEffect";
import { single } from "../Others/single";
import { showTier } from "./people";

type Battle = netData.pbTeamRaceReturnFightResult;

/** How a fight of teams has ended, and what it means for the player's tier. */
export class TeamArenaBattleRwdPanel extends ManagerBase<zudui8UI> {
  protected override readonly keepsOthers = true;

  private _last?: Battle;
  private readonly _effect = new LastingEffect();

  static readonly getInstance = single(() => create(TeamArenaBattleRwdPanel, zudui8UI, "zudui8", "zudui.json"));

  /** Shows what the last battle of a fight tells. */
  openPanel(last: Battle): void {
    // Stored before opening, since `afterOpen` reads it and shows nothing without it.
    this._last = last;
    this.openMe();
  }

  override afterOpen(): void {
    const { _ui: ui, _last: last } = this;
    if (!last) return;
    const { bWin: hasWon } = last;
    announceEnd(hasWon, this._effect, ui.imgEff, ui.imgAdptBg);
    showBasePicture(ui.imgPtArrow1, hasWon ? "upjiantou.png" : "downjiantou.png");
    ui.labFuben.text = QueryTools.findTpl(last.result?.insid ?? 0, "mydb_fightins_tbl")?.typeName;
    this.showPoints(last);
  }

  private showPoints({ val: before, bWin: hasWon }: Battle): void {
    const { labCurPoitns, labAddPoints1, boxLev, boxUpLev } = this._ui;
    const { teamArenaManager } = SysRef;
    // The tier held before the fight decides how much is won or lost, even if the fight leads into
    // another tier.
    const tier = teamArenaManager.getTeamArenaLevelArrByPoint(before);
    const change = hasWon ? tier.winPoint : tier.failPoint;
    // Points don't fall below 0: with 10 points and a `failPoint` of 15, a defeat leaves 0 and not
    // -5.
    const points = Math.max(hasWon ? before + change : before - change, 0);
    labCurPoitns.text = `段位积分：${points}`;
    labAddPoints1.text = change;
    // Tiers are compared by id, so a rise and a fall both lead to the box with the old and the new
    // tier.
    boxLev.visible = teamArenaManager.getTeamArenaLevelArrByPoint(points).id === tier.id;
    boxUpLev.visible = !boxLev.visible;
    if (boxLev.visible) this._ui.labLev.text = showTier(this._ui.imgLev, points);
    else this.showChange(before, points);
  }

  private showChange(before: number, points: number): void {
    const { labLastLev, imgLastLev, labNewLev, imgNewLev } = this._ui;
    labLastLev.text = showTier(imgLastLev, before);
    labNewLev.text = showTier(imgNewLev, points);
    slideIn(imgLastLev, imgNewLev);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm, btnBack2Sys } = this._ui;
    // Both buttons close the panel; this one opens the main page of the team arena first.
    if (target === btnBack2Sys) SysRef.teamArenaManager.openMe();
    if (target === btnBack2Sys || target === btnConfirm) this.closeMe();
  }

  override afterClose(): void {
    // Ends the effect that `announceEnd` was given in `afterOpen`, so it doesn't outlast the
    // panel.
    this._effect.clear();
  }
}
