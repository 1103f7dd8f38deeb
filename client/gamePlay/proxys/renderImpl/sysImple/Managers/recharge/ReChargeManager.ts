/*
 * Shows the ingot tiers and the VIP progress, and keeps the player's recharge sums up to date for
 * the other screens. Server messages are stored first and drawn second: the purchase log and the
 * VIP state stay in fields, the sums go to ReChargeData, and renderPanel works from what is
 * stored. Messages may therefore come while the shop is closed, and afterOpen draws whatever they
 * left.
 */
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { mayBeLeftOut } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import { yuanbaoshangchengUI } from "#ui/yuanbaoshangchengUI";
import { BtnID } from "../funEntrance/BtnID";
import { hearing, ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { VipCmd } from "../vip/VipCmd";
import { learnVipLevel, showVipLevel } from "../vip/vipLevel";
import { ReChargeCmd } from "./ReChargeCmd";
import { ReChargeData } from "./ReChargeData";
import type { Tier } from "./RechargeBox";
import "./RechargeFrameManager";
import { RechargeType } from "./RechargeType";

/** The shop for ingots. It also takes in what was recharged, for all others. */
export class ReChargeManager extends ManagerBase<yuanbaoshangchengUI> {
  private _tiers: readonly Tier["tpl"][] = [];
  /** The tiers that were bought already, from bit 1 on. */
  private _logs = 0;
  /**
   * Unset until the first MSG_RWD_INFO; the VIP part of the screen is left undrawn till then.
   */
  private _vip?: netData.stVipInfo;

  constructor() {
    super(yuanbaoshangchengUI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => this.initTpl(),
    [ReChargeCmd.MSG_RECHARGE_LOG]: ({ logs }) => {
      this._logs = logs;
      // a bonus that is gone isn't promised any more, whatever else the payment brings
      timer.callLater(this, this.renderPanel);
    },
    [ReChargeCmd.MSG_CHARGE_INFO]: info => this.learnCharge(info),
    [VipCmd.MSG_RWD_INFO]: info => {
      this._vip = info;
      learnVipLevel(info.viplevel);
      this.renderPanel();
    },
    [DAY_CHANGED]: () => {
      this.closeMe();
      // Only the sum of today ends with the day. A changed copy goes through learnCharge, so the
      // screens hear of the 0 as they would from the server; if nothing was told yet, there is
      // nothing to clear.
      if (ReChargeData.Data) this.learnCharge({ ...ReChargeData.Data, nDayMoney: 0 });
    },
  });

  override initManager(): void {
    mayBeLeftOut(ReChargeCmd.MSG_CHARGE_INFO);
    this.standOnTab(SysRef.rechargeFrame, "tabRecharge", 0, "boxRecharge");
  }

  private learnCharge(info: netData.stSendVipYB): void {
    // Stored before it is told, so that a screen that reads ReChargeData.Total or Today when it
    // hears the call finds the new sums.
    ReChargeData.Data = info;
    world.tellScreens(ReChargeCmd.UPDATE_CHARGE_DATA, info);
  }

  private initTpl(): void {
    // The table also holds month cards and packs; both fields together pick the ingot tiers of
    // this platform.
    const own = { chargeType: RechargeType.RECHARGE, channelType: LoginInfo.rechargeOSType };
    this._tiers = TplTable.getTbl("mydb_recharge_tbl").getTplUnits(own);
    SysRef.actEntranceManager?.setBtnState(BtnID.RECHARGE, true, this);
  }

  override beforeOpen(): boolean {
    return PfApi.getMe().canPay();
  }

  override initPanel(): void {
    RDBinder.bindRD(this._ui.imgTipVip, RDType.VIP);
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  private renderPanel(): void {
    // The messages call this whether or not the shop is open; closed, there is nothing to draw on.
    if (!this.isOpen) return;
    // The first tier stands at bit 1, so a log of 0b110 means that tiers 1 and 2 were bought. The
    // position in `_tiers` picks the bit, not the id, so filtering or sorting the tiers
    // differently would mix up the bonuses. In the reduced edition no tier promises one.
    this._ui.listItem.array = this._tiers.map(
      (tpl, index): Tier => ({ tpl, isFirst: !LoginInfo.isReduced && !BitTools.getBit(this._logs, index + 1) }),
    );
    if (this._vip) this.renderVIP(this._vip);
  }

  private renderVIP({ viplevel, vipexp }: netData.stVipInfo): void {
    const { labVal, progVal, htmlDesc, imgVIP, labVIP } = this._ui;
    // At the last level no row follows, and each line below has its own case for that.
    const next = QueryTools.findTpl(viplevel + 1, "mydb_vipconfig_tbl");
    showVipLevel(viplevel, imgVIP, labVIP);
    labVal.text = next ? `${vipexp} / ${next.recharge}` : `${vipexp}(已升至最高级)`;
    // With 300 of 1000 the bar stands at 0.3. A level that needs 0 would divide by zero; dividing
    // by infinity gives an empty bar instead.
    progVal.value = next ? vipexp / (next.recharge || Number.POSITIVE_INFINITY) : 1;
    // Names the ingots still missing: at 300 of 1000 it asks for 700 more.
    htmlDesc.html = next
      ? RTTool.cStr("再充值", "#775239", 24) +
        RTTool.cStr(next.recharge - vipexp, "#a34918", 30) +
        RTTool.cStr("元宝，即可成为", "#775239", 24) +
        RTTool.cStr(StrTools.getVIPStr(next.level), "#a34918", 30)
      : "";
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnVIP) SysRef.vipManager.openMe();
  }
}

provideManager("rechargeManager", ReChargeManager);
