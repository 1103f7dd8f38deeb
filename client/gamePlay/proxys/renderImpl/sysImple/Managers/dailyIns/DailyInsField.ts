/*
 * Registers itself for the battles of the daily instances and handles their results, from fights
 * and sweeps alike. The daily screen closes when a battle starts. A repeated victory shows its
 * items at once, while a first victory and a defeat go to the base class.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import type { InsInfo } from "../combat/InsTpl";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { ItemTool } from "../item/ItemTool";
import { MapActType } from "../Others/MapActType";

/** The battles of the daily instances, and what sweeps bring. */
export class DailyInsField extends CombatFieldBase {
  override initManager(): void {
    const { combatChlgManager, dailyInsManager } = SysRef;
    combatChlgManager.registerChlgField(MapActType.DAILY_INS, this);
    combatChlgManager.registerChlgRetListener(MapActType.DAILY_INS, this, this.handleChlgRet);
    this.endOpenPanel = dailyInsManager;
  }

  override afterOpen(): void {
    super.afterOpen();
    SysRef.trainingManager.closeMe();
  }

  protected override handleChlgStart(): void {
    SysRef.dailyInsManager.closeMe();
  }

  /** Only the first victory over a difficulty is celebrated. */
  override handleChlgRet(result: netData.pbQueryFightResultRet, instance: InsInfo): void {
    const { dailyInsManager } = SysRef;
    const { thecode, win, items } = result;
    // `hasPassed` compares with the snapshot from before this victory, so it has to be asked
    // before `updatePreInfo` raises that below. The other way round, a first victory would pass
    // for a repeated one.
    if (!thecode && win && dailyInsManager.hasPassed(instance.id))
      ItemGetPanel.getMe().showPanel(ItemTool.querySrvItems(items), { close: () => this.leave() });
    else super.handleChlgRet(result, instance);
    if (!thecode && win) dailyInsManager.updatePreInfo(instance.id);
  }

  /** A sweep may have left its screen open. */
  private leave(): void {
    if (!SysRef.dailyInsManager.isOpen) this.checkCloseFieldRelative();
  }
}

provideManager("dailyInsField", DailyInsField);
