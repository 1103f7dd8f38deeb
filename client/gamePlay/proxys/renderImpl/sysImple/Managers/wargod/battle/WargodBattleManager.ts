import type { Scene } from "#engine/scene/Scene";
import { provideManager } from "#sys/SysRef";
import { wushentanzhuUI } from "#ui/wushentanzhuUI";
import { ManagerBase } from "../../ManagerBase";
import { WargodBattleGroupTpl, WargodBattleStageTpl, WargodBattleTpl } from "./WargodBattleTpl";

/** Brings the tables of the war gods' battlefield. `WgBattleInfoManager` opens the screen that both have. */
export class WargodBattleManager extends ManagerBase<wushentanzhuUI> {
  constructor() {
    super(wushentanzhuUI);
  }

  override initManager(): void {
    this.registerTplParser("mydb_wushentanjiangli_tbl_utf8", WargodBattleTpl);
    this.registerTplParser("mydb_wushentansaicheng_tbl", WargodBattleStageTpl);
    this.registerTplParser("mydb_wushentanfenzu_tbl", WargodBattleGroupTpl);
  }

  /** The screen, once this manager has loaded it. */
  get view(): Scene | undefined {
    return this._ui;
  }
}

provideManager("wbManager", WargodBattleManager);
