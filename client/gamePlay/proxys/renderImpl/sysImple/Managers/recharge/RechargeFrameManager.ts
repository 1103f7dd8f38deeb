/*
 * Builds the hub's tab bar: it ties five tip images to their red dots, picks the tabs to offer by
 * edition, and hands the bar to watchTabs. The pages aren't made here; another manager claims its
 * place by index, as VipIosCharge does with tab 5.
 */
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { provideManager } from "#sys/SysRef";
import { chongzhiUI } from "#ui/chongzhiUI";
import { ManagerBase } from "../ManagerBase";
import { watchTabs } from "../Others/hubTabs";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";

/** The hub of all that is bought for money; its tabs are the pages of other managers. */
export class RechargeFrameManager extends ManagerBase<chongzhiUI> {
  protected override readonly keepsOthers = true;

  constructor() {
    super(chongzhiUI, "chongzhi", "vip.json");
  }

  override initPanel(): void {
    const { tabRecharge, imgTipYb, imgTipVip, imgTipSP, imgTipChoice, imgTipVipPre } = this._ui;
    RDBinder.bindRD(imgTipYb, RDType.YB_MALL);
    RDBinder.bindRD(imgTipVip, RDType.VIP_GIFT);
    RDBinder.bindRD(imgTipSP, RDType.SP_MALL);
    RDBinder.bindRD(imgTipChoice, RDType.CHOICENESS);
    RDBinder.bindRD(imgTipVipPre, RDType.VIP_PRI);
    // These are tab positions, which have to agree with those given to standOnTab. In the reduced
    // edition 3 isn't among them, so that tab isn't listed.
    const offered = LoginInfo.isReduced ? [0, 1, 5] : [0, 1, 2, 3, 4];
    tabRecharge.listPages(index => offered.includes(index));
    watchTabs(this._ui, tabRecharge);
  }
}

provideManager("rechargeFrame", RechargeFrameManager);
