import { world } from "#client/game/acg/logic/world";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { resets, rowForLevel, shopPeriod } from "#client/gamePlay/rules/randomShops";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Scene } from "#engine/scene/Scene";
import { countDown } from "#sys/Managers/Others/countDown";
import { isUnderWay } from "#sys/requests";
import type { shop2UI } from "#ui/shop2UI";
import { found } from "../../found";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { CoinIcon } from "../CoinIcon";
import { Price } from "../Price";
import { goodsIn } from "./drawnGoods";
import { RandShopCmd } from "./RandShopCmd";
import type { RandShopRow } from "./RandShopTpl";

const { DAY, WEEK, MONTH, ITEM, COIN, FREE } = resets;

/** What both screens of the shops have that draw their goods. */
type Screen = Scene & Omit<shop2UI, keyof Scene>;

/** A shop whose goods are drawn for the player, and change by themselves or when he asks for others. */
export abstract class RandShopView<UI extends Screen> extends ManagerBase<UI> {
  private readonly _shops = new Map<number, netData.pbSingleSpecialShop>();
  /** The shop that is shown. */
  protected _tpl?: RandShopRow;

  protected override readonly hears = hearing({
    [RandShopCmd.MSG_INFO]: ({ shopinfos, shoptype }) => {
      if (shoptype === -1) this._shops.clear();
      for (const info of shopinfos) {
        const shop = shoptype === -1 ? info : { ...info, shoptype };
        this._shops.set(shop.shoptype, shop);
        found("RandShopTip")?.getMe().checkGoods(shop);
      }
      this.render();
    },
    [RandShopCmd.RET_OPER]: result => this.answered(result),
  });

  /** Shows a shop; of its rows that which is for the player's level. */
  open(rows: readonly RandShopRow[]): void {
    this._tpl = rowForLevel(rows, MyLogicData.getLevel());
    if (this.isOpen) this.show();
    else this.openMe();
  }

  override beforeOpen(): boolean {
    return this._tpl !== undefined;
  }

  override afterOpen(): void {
    this.show();
  }

  /** Whoever comes back while new goods are on their way waits for them here, too. */
  private show(): void {
    this.render();
    const refresh = { querytype: RandShopCmd.OPER_REFRESH, shoptype: this._tpl?.type };
    if (isUnderWay(RandShopCmd.REQ_OPER, refresh)) this.rest(true);
  }

  override afterClose(): void {
    this._tpl = undefined;
  }

  protected answered({ thecode, querytype, shoptype, itemupdate: bought }: netData.pbSpecialShopOperateRet): void {
    this.rest(false);
    if (thecode !== 0 || querytype !== RandShopCmd.OPER_BUY || !bought) return;
    for (const item of this._shops.get(shoptype)?.items ?? [])
      if (item.itemid === bought.itemid && item.itempack === bought.itempack) item.buyedcount = bought.buyedcount;
    // both views hear it; the window opens once
    ItemGetPanel.getMe().showPanel(ItemTool.querySrvItems([bought]));
    this.render();
  }

  private render(): void {
    const shop = this._tpl && this._shops.get(this._tpl.type);
    if (!this.isOpen || !shop) return;
    this.rest(false);
    this._ui.listItem.array = goodsIn(this._tpl!, shop.items);
    this.recount();
    this.showRefresh(this._tpl!, shop);
  }

  protected override recount(): void {
    if (this._tpl) new Price(1, this._tpl.cost2, this._tpl.cost1).showPurse(this._ui.imgIcon, this._ui.labNum);
  }

  private showRefresh(tpl: RandShopRow, shop: netData.pbSingleSpecialShop): void {
    const { btnReset, labTime, labTimeDesc, labTimeFree, labTimeRef } = this._ui;
    const { resetType, resetTime } = tpl;
    btnReset.visible = (resetType & (ITEM | COIN | FREE)) !== 0;
    labTime.visible = labTimeDesc.visible = (resetType & (DAY | WEEK | MONTH)) !== 0;
    labTimeRef.visible = btnReset.visible;
    labTimeRef.text = `${resetTime - shop.costrefreshcount}/${resetTime}`;
    labTimeFree.visible = (resetType & FREE) !== 0 && shop.freerefreshcount < tpl.free;
    if (btnReset.visible) this.showCost(tpl, shop.freerefreshcount);
    if (labTimeFree.visible)
      countDown(labTimeFree, shop.lastrefreshfreecounttime + tpl.freeTime, "[hh]:[mm]:[ss]", () => {
        labTimeFree.text = "";
      });
    const { end } = shopPeriod(resetType, world.data.srvSysSec);
    if (labTime.visible)
      countDown(labTime, end, "[hh]:[mm]:[s]后刷新", () => {
        labTime.text = "";
      });
  }

  private showCost({ resetType, resetCost: [thing, amount], free }: RandShopRow, left: number): void {
    const { imgResetIcon, labReset } = this._ui;
    const isFree = (resetType & FREE) !== 0 && left > 0;
    imgResetIcon.visible = !isFree;
    labReset.x = isFree ? 0 : 40;
    labReset.fontSize = isFree ? 22 : 26;
    labReset.text = isFree ? `免费重置(${left}/${free})` : `${StrTools.getCurrencyStr(amount)}重置`;
    if (isFree) return;
    const icon = CoinIcon.of(imgResetIcon);
    if (resetType & ITEM) icon.itemID = thing;
    else icon.coinType = thing;
  }

  /** Goods are bought by their place: until the player sees the new ones, he would get others than he presses. */
  private rest(rests: boolean): void {
    if (this._ui) this._ui.listItem.mouseEnabled = !rests;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { _tpl: tpl } = this;
    if (!tpl || target !== this._ui.btnReset) return;
    const refresh = { querytype: RandShopCmd.OPER_REFRESH, shoptype: tpl.type };
    // another view of the shop may have asked: the free refresh that this takes is still shown
    if (isUnderWay(RandShopCmd.REQ_OPER, refresh)) return;
    this.rest(true);
    this.sendRpcNotice(RandShopCmd.REQ_OPER, refresh);
  }
}
