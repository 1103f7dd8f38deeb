/*
 * Lists the rewards for cleared trees and marks the claimed ones. The garden passes its record in,
 * either to open the window or to refresh it, and each drawing builds the whole list anew from
 * that record and the reward table.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { zhandou7UI } from "#ui/zhandou7UI";
import type { PeachReward } from "../combat/adventure/StageRwdCell";
import { ItemTool } from "../item/ItemTool";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { levelOf } from "./trees";

/** What cleared trees bring, one reward after the other. */
export class PeachRwdPanel extends ManagerBase<zhandou7UI> {
  protected override readonly keepsOthers = true;

  private _garden!: netData.pbPanTaoInfo;

  static readonly getMe = single(() => create(PeachRwdPanel, zhandou7UI, undefined, undefined, false));

  /** With `refreshOnly` where they are looked at already. */
  showPanel(garden: netData.pbPanTaoInfo, refreshOnly = false): void {
    // The record is kept even if the window is closed; afterOpen() draws from it, so it must be
    // set before openMe().
    this._garden = garden;
    if (!refreshOnly) this.openMe();
    else if (this.isOpen) this.renderPanel();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRwds, this._ui.imgTipNext);
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  private renderPanel(): void {
    const { stepprizeindex: claimed, hightreelev } = this._garden;
    const { listRwds } = this._ui;
    const rewards = (QueryTools.getTplList("mydb_pantaoyuanjieduan_tbl") ?? []).map(
      ({ index, treeIndex, rwd }): PeachReward => ({
        treeIndex,
        curIndex: claimed + 1,
        reqLev: levelOf(treeIndex),
        curLev: levelOf(hightreelev),
        rwd: ItemTool.splitAsItems(rwd),
        hasGet: index <= claimed,
      }),
    );
    // Claimed rewards go to the end, and the sort keeps the table's order within both groups: with
    // 2 claimed out of 4, the list reads 3, 4, 1, 2.
    listRwds.array = rewards.sort((one, other) => Number(one.hasGet) - Number(other.hasGet));
  }
}
