/*
 * Keeps the VIP levels and draws the screen that shows their privileges, free rewards and packs.
 * The server's reward info and the rows of the level table are joined afresh on each read of
 * levels, which the window of free rewards reads too. News of the info, the packs, the level or
 * the ingots ends in refresh, which sets the red dots first and draws only while the screen is
 * open and the info has come. Rows, packs and the list share one index, so they have to be in the
 * same order.
 */
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import type { ClickEvent } from "#engine/ClickEvent";
import { mayBeLeftOut } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import { VIPtequanUI } from "#ui/VIPtequanUI";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { type ClaimState, claimState } from "../Others/showClaim";
import "../recharge/RechargeFrameManager";
import { VipCmd } from "./VipCmd";
import { VipGiftCmd } from "./VipGiftCmd";
import "./VipGiftManager";
import { VipNewGiftManager } from "./VipNewGiftManager";
import { learnVipLevel, showVipLevel } from "./vipLevel";
import { buyPack, waits } from "./vipPack";

/** A VIP level and how its free reward stands. */
export interface VipLevel {
  readonly tpl: RowIn<"mydb_vipconfig_tbl">;
  readonly reward: ClaimState;
}

/** How wide the cell of a thing is. */
const THING = 106;

/** The VIP levels: what each brings, its free reward, and the pack that it may buy. */
export class VipManager extends ManagerBase<VIPtequanUI> {
  /**
   * The position in this array stands for the level: showProgress takes the row at viplevel + 1 as
   * the next level, and selectLevel uses the player's level as an index. So the rows have to begin
   * at level 0 and rise without gaps.
   */
  private _rows: readonly VipLevel["tpl"][] = [];
  private _info?: netData.stVipInfo;

  constructor() {
    super(VIPtequanUI, "VIPtequan", "vip.json");
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      this._rows = TplTable.getTbl("mydb_vipconfig_tbl").getTplUnits();
      this.refresh();
    },
    // The info is kept before learnVipLevel runs, because that announces VIP_LEV_CHANGE, and the
    // handler for it redraws from _info.
    [VipCmd.MSG_RWD_INFO]: info => {
      this._info = info;
      learnVipLevel(info.viplevel);
      this.selectLevel();
    },
    [VipGiftCmd.MSG_INFO]: () => this.refresh(),
    [UINotice.VIP_LEV_CHANGE]: () => this.refresh(),
    [UINotice.UPDATE_WEALTH]: ({ type }: { type: number }) => {
      if (type === WealthType.YB) this.refresh();
    },
    [DAY_CHANGED]: () => this.closeMe(),
  });

  override initManager(): void {
    mayBeLeftOut(VipCmd.MSG_RWD_INFO, () => ({ viplevel: MyLogicData.VipLev }));
    this.standOnTab(SysRef.rechargeFrame, "tabRecharge", 1, "boxVip");
    SendMsgTools.addOperMsgHandler(VipGiftCmd.REQ_BUY, () => this.refresh());
  }

  /** All levels, as far as the server has told of them. */
  get levels(): VipLevel[] {
    // Until the info comes, level 0 counts as reached with nothing claimed, which is why refresh
    // asks for _info as well. With viplevel 5, level 5 is reached and level 6 is not.
    const { viplevel, nVipYBPrize } = this._info ?? { viplevel: 0, nVipYBPrize: 0 };
    return this._rows.map(tpl => ({
      tpl,
      reward: claimState(tpl.level <= viplevel, BitTools.getBit(nVipYBPrize, tpl.level) === 1),
    }));
  }

  // ---- the screen

  override initPanel(): void {
    this._ui.listVip.selectHandler = () => this.showLevel();
  }

  override afterOpen(): void {
    this.selectLevel();
  }

  /** Turns to the first level with a reward that waits, else to the player's own. */
  private selectLevel(): void {
    // Goes first because it fills the list before a level is selected in it, and because the red
    // dots have to follow even while the screen is closed.
    this.refresh();
    if (!this.isOpen) return;
    const { listVip } = this._ui;
    const waiting = this.levels.findIndex(({ reward }) => reward === "ready");
    // With no reward waiting, level 4 gives index 4. A level beyond the table falls back on the
    // last row, and an empty table gives -1, for which showLevel finds no row.
    listVip.selectedIndex = waiting >= 0 ? waiting : Math.min(MyLogicData.VipLev, this._rows.length - 1);
    listVip.scrollTo(listVip.selectedIndex);
  }

  private refresh(): void {
    const hasReward = this._info !== undefined && this.levels.some(({ reward }) => reward === "ready");
    // the town calls for gifts only; who has seen the screen isn't called to it any more
    RDBinder.sendTip(this, RDType.VIP, hasReward && !this._ui);
    RDBinder.sendTip(this, RDType.VIP_PRI, hasReward || SysRef.vipGiftManager.packs.some(waits));
    if (!this.isOpen || !this._info) return;
    this._ui.imgFuli.visible = hasReward;
    this._ui.listVip.array = SysRef.vipGiftManager.packs;
    this.showProgress(this._info);
    this.showLevel();
  }

  private showProgress({ viplevel, vipexp }: netData.stVipInfo): void {
    const { imgSvip, labCurLev, labProExp, proVipExp, labNeedNum, labNextVip, boxMaxLev } = this._ui;
    // With vipexp 250 and a next level at 1000, the text reads 250 / 1000, the bar stands at 0.25
    // and 750 are needed. After the last row there is no next level and the bar is full.
    const next = this._rows[viplevel + 1];
    showVipLevel(viplevel, imgSvip, labCurLev);
    labProExp.text = next ? `${vipexp} / ${next.recharge}` : `${vipexp}(已升至最高级)`;
    proVipExp.value = next ? vipexp / (next.recharge || Number.POSITIVE_INFINITY) : 1;
    labNeedNum.text = next ? Math.ceil(next.recharge - vipexp) : "";
    labNextVip.text = next ? StrTools.getVIPStr(next.level) : "";
    boxMaxLev.visible = next !== undefined;
  }

  private showLevel(): void {
    const { listVip, listDesc, labVip, listChargeRwd, money, orig, origImage, imgSellOut, btnBuy, buyTip } = this._ui;
    const row = this._rows[listVip.selectedIndex];
    const pack = SysRef.vipGiftManager.packs[listVip.selectedIndex];
    if (!row || !pack) return;
    labVip.text = `${StrTools.getVIPStr(row.level)}特权`;
    listDesc.array = row.privilege ? row.privilege.split("|") : [];
    const things = ItemTool.splitAsItems(pack.tpl.rwds);
    listChargeRwd.array = things;
    // There is one gap fewer than there are things: three with a spaceX of 10 take 3 * 116 - 10 =
    // 338.
    listChargeRwd.width = things.length * (THING + listChargeRwd.spaceX) - listChargeRwd.spaceX;
    money.text = pack.tpl.money;
    orig.text = pack.tpl.orig;
    imgSellOut.visible = pack.isBought;
    btnBuy.visible = origImage.visible = !pack.isBought;
    buyTip.visible = waits(pack);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnBuy, btnFuli, listVip } = this._ui;
    if (target === btnFuli) VipNewGiftManager.getMe().openMe();
    if (target === btnBuy) buyPack(SysRef.vipGiftManager.packs[listVip.selectedIndex]);
  }
}

provideManager("vipManager", VipManager);
