/*
 * Fills a tab of the recharge hub with packs. The manager first claims its tab and registers the
 * parser for the pack table, and the panel later lists that table's rows.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { provideManager, SysRef } from "#sys/SysRef";
import { chongzhizi3UI } from "#ui/chongzhizi3UI";
import { ManagerBase } from "../ManagerBase";
import "./RechargeFrameManager";
import { VipIosChargeTpl } from "./VipIosChargeTpl";

/** The packs of the reduced recharge hub. */
export class VipIosCharge extends ManagerBase<chongzhizi3UI> {
  constructor() {
    super(chongzhizi3UI);
  }

  override initManager(): void {
    // Tab 5 is among the offered tabs only while LoginInfo.isReduced holds, and its place in the
    // hub's bar must stay the same.
    this.standOnTab(SysRef.rechargeFrame, "tabRecharge", 5, "boxRecharge");
    this.registerTplParser("mydb_chongzhilibao_tbl", VipIosChargeTpl);
  }

  override initPanel(): void {
    const { listItem, imgListTip } = this._ui;
    listItem.array = TplTable.getTbl("mydb_chongzhilibao_tbl").getTplUnits();
    UITools.bindListScrollTip(listItem, imgListTip);
  }
}

provideManager("vipIosCharge", VipIosCharge);
