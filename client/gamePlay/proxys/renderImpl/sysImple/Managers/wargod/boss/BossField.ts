/*
 * Joins the fights of one map type to the combat system: it registers itself as their field, takes
 * their results, and names the boss panel as the one to open at the end. A result leads either to
 * the reward panel or to the defeat panel, with the same items in both cases.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../../combat/CombatFieldBase";
import { ChlgRwdPanel } from "../../combat/result/ChlgRwdPanel";
import { ItemTool } from "../../item/ItemTool";
import { MapActType } from "../../Others/MapActType";
import { BossFailPanel } from "./BossFailPanel";
import { BossPanel } from "./BossPanel";

const KIND = MapActType.BOSS;

/** The fights against Chiyou. While he is pursued, they show the damage that is done to him. */
export class BossField extends CombatFieldBase {
  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(KIND, this);
    SysRef.combatChlgManager.registerChlgRetListener(KIND, this, this.handleChlgRet);
    this.endOpenPanel = BossPanel.getMe();
  }

  override readyGo(): void {
    // The damage box follows what the boss panel last drew, and is set before the inherited start
    // runs.
    if (this._ui) this._ui.boxBossDmg.visible = BossPanel.getMe().showHp;
    super.readyGo();
  }

  override handleChlgRet(
    { thecode, win, items }: netData.pbQueryFightResultRet,
    { id, mapActType }: Parameters<CombatFieldBase["handleChlgRet"]>[1],
  ): void {
    // An error code means that there is no result to show, so neither panel opens.
    if (thecode) return;
    const rwds = ItemTool.querySrvItems(items);
    if (win) ChlgRwdPanel.getMe().showPanel({ rwds }, mapActType, false, id);
    else BossFailPanel.getMe().showMe(rwds);
  }
}

provideManager("bossField", BossField);
