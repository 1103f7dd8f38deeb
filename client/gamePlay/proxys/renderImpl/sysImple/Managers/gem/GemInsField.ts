/*
 * Ties the gem dungeon to the shared combat manager by registering as field and result listener
 * for its map type. A starting battle closes the dungeon's screens. A victory without an error
 * code opens GemInsRetPanel with the items won; other results go on to the base class.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import type { InsInfo } from "../combat/InsTpl";
import { ItemTool } from "../item/ItemTool";
import { MapActType } from "../Others/MapActType";
import { GemFightPanel } from "./GemFightPanel";
import { GemInsRetPanel } from "./GemInsRetPanel";

/** The battles of the gem dungeon. */
export class GemInsField extends CombatFieldBase {
  override initManager(): void {
    const { combatChlgManager, gemInsManager } = SysRef;
    combatChlgManager.registerChlgField(MapActType.GEM, this);
    combatChlgManager.registerChlgRetListener(MapActType.GEM, this, this.handleChlgRet);
    this.endOpenPanel = gemInsManager;
  }

  protected override handleChlgStart(): void {
    GemFightPanel.getMe().closeMe();
    SysRef.riftManager.closeMe();
    SysRef.gemInsManager.closeMe();
  }

  override handleChlgRet(result: netData.pbQueryFightResultRet, instance: InsInfo): void {
    const { thecode, win, items } = result;
    const { mapActType, id } = instance;
    if (!thecode && win)
      return GemInsRetPanel.getMe().showPanel({ rwds: ItemTool.querySrvItems(items) }, mapActType, false, id);
    // whoever has lost needn't be reminded today
    if (!thecode) SysRef.gemInsManager.tip = false;
    // Reached after a defeat or with an error code; an error leaves the reminder as it was.
    super.handleChlgRet(result, instance);
  }
}

provideManager("gemInsField", GemInsField);
