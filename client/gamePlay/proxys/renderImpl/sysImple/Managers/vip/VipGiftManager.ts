/*
 * Works out which packs a player can buy from three things: the log of purchases, his VIP level
 * and his ingots. A change of any of them leads to refresh, which builds the packs anew, sets the
 * tip and, if the screen is open, fills the list. The rows arrive with BASE_LOADED; until then
 * there are no packs.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { pbBuyVipGift } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { viplibaoUI } from "#ui/viplibaoUI";
import { hearing, ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../recharge/RechargeFrameManager";
import { VipGiftCmd } from "./VipGiftCmd";
import { VipGiftTpl } from "./VipGiftTpl";
import { type VipPack, waits } from "./vipPack";

/** Up to this level all packs are listed; above it only the next one that can be reached. */
const MOST_LISTED = 10;

/** The packs that VIP levels may buy once, for ingots. */
export class VipGiftManager extends ManagerBase<viplibaoUI> {
  private _rows: readonly VipPack["tpl"][] = [];
  /** The packs that were bought, by the bits of their ids. */
  private _log = 0;

  constructor() {
    super(viplibaoUI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      this._rows = TplTable.getTbl("mydb_viplibao_tbl").getTplUnits();
      this.refresh();
    },
    [VipGiftCmd.MSG_INFO]: ({ vipgiftlog }) => this.learn(vipgiftlog),
    // Prices are in ingots, so other kinds of wealth can't change what is affordable.
    [UINotice.UPDATE_WEALTH]: ({ type }: { type: number }) => {
      if (type === WealthType.YB) this.refresh();
    },
    [UINotice.VIP_LEV_CHANGE]: () => this.refresh(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.refresh(),
  });

  override initManager(): void {
    this.standOnTab(SysRef.rechargeFrame, "tabRecharge", 4, "boxRecharge");
    this.registerTplParser("mydb_viplibao_tbl", VipGiftTpl);
    SendMsgTools.addOperMsgHandler(VipGiftCmd.REQ_BUY, (_id, code, result) => {
      // A successful purchase brings the new log along in nParam1; any other code leaves the log
      // as it was.
      if (code === pbBuyVipGift.EC_SUCC) this.learn(result?.nParam1 ?? 0);
    });
  }

  /**
   * Replaces the log instead of adding to it, so the number passed in must hold all purchases so
   * far.
   */
  private learn(log: number): void {
    this._log = log;
    this.refresh();
  }

  /** All packs, one for each VIP level. */
  get packs(): VipPack[] {
    // The wealth can't be read before the world has its data; with an empty list, refresh simply
    // finds nothing to call for.
    if (!world.hasData) return [];
    const { yb } = world.data.wealth;
    // canBuy ignores whether the pack was bought already, so whoever uses it has to look at
    // isBought too. With 119 ingots a pack for 120 can't be bought, with 120 it can.
    return this._rows.map(tpl => ({
      tpl,
      canBuy: MyLogicData.VipLev >= tpl.vip && yb >= tpl.money,
      isBought: Boolean(BitTools.getBit(this._log, tpl.id)),
    }));
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRwds, this._ui.imgArrow);
  }

  override afterOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    // Read once, since the getter builds a new array at each access.
    const { packs } = this;
    // the town calls for gifts only
    RDBinder.sendTip(this, RDType.VIP_GIFT, packs.some(waits));
    // The tip above is set even while the screen is closed; only the list needs the open screen.
    if (!this.isOpen) return;
    // At VIP 3 this gives 10, the larger of 10 and 4; at VIP 12 it gives 13, so one level ahead is
    // in sight.
    const most = Math.max(MOST_LISTED, MyLogicData.VipLev + 1);
    // Sorting works on the new array made by filter, and it is stable: packs still for sale come
    // first, and both groups keep the order of the table.
    this._ui.listRwds.array = packs
      .filter(({ tpl }) => tpl.vip <= most)
      .sort((one, other) => Number(one.isBought) - Number(other.isBought));
  }
}

provideManager("vipGiftManager", VipGiftManager);
