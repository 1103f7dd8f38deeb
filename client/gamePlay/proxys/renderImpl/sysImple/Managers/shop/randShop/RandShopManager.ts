/*
 * Binds the shared shop view to the mall's page, placing it within the mall's box; drawing,
 * refreshing and hearing messages stay in the base class.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SysRef } from "#sys/SysRef";
import { shop2UI } from "#ui/shop2UI";
import { RandShopCmd } from "./RandShopCmd";
import { RandShopView } from "./RandShopView";

/** Such a shop on a page of the mall. */
export class RandShopManager extends RandShopView<shop2UI> {
  constructor() {
    super(shop2UI);
  }

  override initPanel(): void {
    const uiStage = SysRef.shopManager.ui.boxRankShop;
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage, noTween: true });
  }

  protected override answered(result: netData.pbSpecialShopOperateRet): void {
    // Every answer is reported here first, since the base method returns silently when thecode
    // isn't 0.
    SendMsgTools.msgByOper(RandShopCmd.RET_OPER, result.thecode);
    super.answered(result);
  }
}
