import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { picksOf } from "#client/gamePlay/rules/dailyPicks";
import type { ClickEvent } from "#engine/ClickEvent";
import { pbGetVipDaily } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { chongzhizi1UI } from "#ui/chongzhizi1UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { priceOf } from "../recharge/price";
import "../recharge/RechargeFrameManager";
import { Price } from "../shop/Price";
import { buyPick, type Pick } from "./ChoicenessBox";
import { ChoicenessCmd } from "./ChoicenessCmd";
import { ChoicenessTpl } from "./ChoicenessTpl";
import { DailyFreePanel } from "./DailyFreePanel";

const SINGLE = "0";
const ATTENTION = "1033";
const dots = [RDType.VIP, RDType.RECHARGE, RDType.CHOICENESS, RDType.CHOICENESS_FREE];

/** Packs that are picked out for each day, and the gift that VIPs get then. */
export class ChoicenessManager extends ManagerBase<chongzhizi1UI> {
  private _times = new Map<number, number>();
  private _isClaimed = false;

  constructor() {
    super(chongzhizi1UI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => this.checkTip(),
    [ChoicenessCmd.MSG_CHOICE]: ({ infos }) => {
      this._times = new Map(infos.map(({ itemid, itemcount }) => [itemid, itemcount]));
      this.render();
    },
    [DAY_CHANGED]: () => {
      DailyFreePanel.getMe().closeMe();
      this.closeMe();
      this.learnGift(false);
    },
    [UINotice.MASTER_BASE_ATTRI_CHANGE]: ({ vipdaily }: netData.stCretCharBase) => this.learnGift(Boolean(vipdaily)),
    [UINotice.VIP_LEV_CHANGE]: () => this.learnGift(this._isClaimed),
  });

  override initManager(): void {
    this.registerTplParser("mydb_meirijingxuan_tbl", ChoicenessTpl);
    SendMsgTools.addOperMsgHandler(ChoicenessCmd.REQ_DAILY, (_id, code) => {
      if (code === pbGetVipDaily.EC_SUCC) this.learnGift(true);
    });
    // the reduced edition hides the tab, but other features still lead here
    this.standOnTab(SysRef.rechargeFrame, "tabRecharge", 2, "boxRecharge");
  }

  private learnGift(isClaimed: boolean): void {
    this._isClaimed = isClaimed;
    DailyFreePanel.getMe().showMe(isClaimed, true);
    this.checkTip();
    this.render();
  }

  private checkTip(): void {
    const waits = !this._isClaimed && MyLogicData.VipLev > 0;
    for (const dot of dots) RDBinder.sendTip(this, dot, waits);
  }

  // ---- the packs

  /** Today's packs by the server's clock; the last one holds all others. */
  private get picks(): Pick[] {
    const { openSrvDay, srvSysSec } = world.data;
    const today = picksOf(openSrvDay, new Date(srvSysSec * 1000).getDay());
    return TplTable.getTbl("mydb_meirijingxuan_tbl")
      .getTplUnits(today)
      .map(tpl => ({ tpl, times: this._times.get(tpl.index) ?? 0 }));
  }

  override initPanel(): void {
    RDBinder.bindRD(this._ui.imgTipDaily, RDType.CHOICENESS_FREE);
    ResGetTools.playSkEffect(this._ui.btnDaily, ATTENTION, "texiao", true);
  }

  override afterOpen(): void {
    this.render();
  }

  private render(): void {
    if (!this.isOpen) return;
    const { listItem, btn4, imgNow } = this._ui;
    const { picks } = this;
    const singles = picks.filter(({ tpl }) => tpl.prePrice === SINGLE);
    const all = picks.at(-1);
    listItem.array = singles;
    btn4.visible = all !== undefined;
    btn4.disabled = singles.some(({ tpl, times }) => times >= tpl.limit);
    if (all) {
      btn4.label = `${priceOf(all.tpl.rechargeid)} 全部带走`;
      imgNow.skin = getFullResUrl("uiACBase", all.tpl.prePrice);
    }
    this.recount();
  }

  protected override recount(): void {
    const { imgIcon, labNum } = this._ui;
    new Price(1, 0, QueryTools.getConstant(constants.SELECTED_SHOP_COIN)).showPurse(imgIcon, labNum);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btn4, btnDaily, btnShop } = this._ui;
    const all = this.picks.at(-1);
    if (target === btn4 && all) buyPick(all.tpl);
    if (target === btnDaily) DailyFreePanel.getMe().showMe(this._isClaimed);
    if (target === btnShop) SysRef.jingxuanShop.openMe();
  }
}

provideManager("choiceNessManager", ChoicenessManager);
