import { world } from "#client/game/acg/logic/world";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { pointer } from "#engine/Pointer";
import { timer } from "#engine/Timer";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { gongxihuodeUI } from "#ui/gongxihuodeUI";
import { found } from "../found";
import { LastingEffect } from "../Others/LastingEffect";
import { CoinType } from "../shop/CoinType";
import { TipsBase } from "../tips/TipsBase";
import type { GotItem } from "./box/ItemGetBox";
import type { ItemInfo } from "./ItemInfo";
import type { Reward } from "./ItemTool";

/** An item as the popup takes it: a record, or a reward as the server tells it. */
export type Gain = (ItemInfo | Reward) & { attrs?: readonly { attrtype: number; attrvalue: number }[] };

/** A currency up to 100, an item above. */
interface AgainCost {
  id: number;
  price: number;
}

export interface GetOptions {
  /** A rich text above the buttons. */
  desc?: string;
  /** Does the same again, such as another draw; its button says `againLabel`. */
  again?: () => void;
  againLabel?: string;
  /** What another time costs; a function when that depends on what the player has. */
  cost?: AgainCost | (() => AgainCost);
  /** Called when the popup closes. */
  close?: () => void;
}

const BACKGROUND_EFFECT = "1031";
const SOUND = "ty_obtain.mp3";
/** Milliseconds between two items. */
const PACE = 100;
const MOST_COINS = 100;

/** The popup that shows what the player has got: the items drop into it one after the other. */
export class ItemGetPanel extends TipsBase<gongxihuodeUI> {
  static readonly ROW_CNT = 5;
  static readonly BOX_WIDTH = 120;
  /** The items that are still to come. */
  private _items: GotItem[] = [];
  private _shown: GotItem[] = [];
  private _options: GetOptions = {};
  /** What has come by itself meanwhile. */
  private _gifts: readonly Gain[] = [];
  private readonly _background = new LastingEffect();

  static readonly getMe = single(() => create(ItemGetPanel, gongxihuodeUI, "gongxihuode", "", false));

  /** Shows items; while the popup is open, they take the place of those before. */
  showPanel(items: readonly Gain[], options: GetOptions = {}): void {
    this._items = items.map(item => this.read(item));
    this._options = { ...options };
    SendMsgTools.dropGains();
    this.openMe();
  }

  /** Shows what has come by itself. Prizes with which something else goes on are read to their end before. */
  showGift(gift: readonly Gain[]): void {
    const { again, close } = this._options;
    if (!again && !close) return this.showPanel(gift);
    SendMsgTools.dropGains();
    this._gifts = [...this._gifts, ...gift];
  }

  private showWaiting(): void {
    // who has just tried again sees that first
    if (pointer.waits) return timer.frameOnce(1, this, this.showWaiting);
    const gift = this._gifts;
    this._gifts = [];
    if (gift.length) this.showGift(gift);
  }

  /** What the popup knows of an item. */
  protected read(gain: Gain): GotItem {
    return toGotItem(gain);
  }

  override initPanel(): void {
    const { listCard, htmlDesc } = this._ui;
    Object.assign(htmlDesc, { align: "center", fontSize: 18, lineHeight: 30 });
    listCard.visible = false;
    UIStage.getInstance().addSpeCmder(this);
    SysRef.othersManager?.click2CloseMe(this, this._ui);
  }

  override afterOpen(): void {
    this._background.play(this._ui.imgBg, BACKGROUND_EFFECT, "open", "loop");
    SysRef.soundCtrl?.playEffectSound(SOUND);
    this.showButtons();
    this.recount();
    this.fill(this._items);
  }

  /** Makes room for the items, and lets them drop into it. */
  protected fill({ length: count }: readonly GotItem[]): void {
    const { listRwd } = this._ui;
    const columns = Math.max(1, Math.min(count, ItemGetPanel.ROW_CNT));
    const width = columns * ItemGetPanel.BOX_WIDTH + (columns - 1) * listRwd.spaceX;
    listRwd.size(width, count > ItemGetPanel.ROW_CNT ? 300 : 145);
    this._shown = [];
    this.dropNext();
  }

  private showButtons(): void {
    const { htmlDesc, btnConfirm, btnAgain } = this._ui;
    const { desc = "", again, againLabel } = this._options;
    htmlDesc.html = desc;
    btnConfirm.x = again ? 253 : 375;
    btnAgain.visible = again !== undefined;
    btnAgain.label = againLabel;
  }

  /** The prizes may be there before what was paid for them is gone. */
  protected override recount(): void {
    const { boxCost, imgItem, labItem } = this._ui;
    const { cost: given } = this._options;
    const cost = typeof given === "function" ? given() : given;
    boxCost.visible = cost !== undefined;
    if (!cost) return;
    const isCoin = cost.id <= MOST_COINS;
    const have = isCoin ? CoinType.getCoinNum(cost.id) : world.data.bag.getItemCountByBaseId(cost.id);
    imgItem.resID = isCoin ? CoinType.getCoinResId(cost.id) : CoinType.getItemIcon(cost.id);
    labItem.html = RTTool.cStr(`${StrTools.getCurrencyStr(have)}/${cost.price}`, "#fdf5c4");
  }

  private dropNext(): void {
    const { listRwd } = this._ui;
    const next = this._items.shift();
    if (next) this._shown.push(next);
    listRwd.array = this._shown;
    listRwd.scrollTo(this._shown.length - 1);
    if (this._items.length) timer.once(PACE, this, this.dropNext);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm, btnAgain } = this._ui;
    if (target !== btnConfirm && target !== btnAgain) return;
    const { again } = this._options;
    // the answer may open it again at once
    this.closeMe();
    if (target === btnAgain) again?.();
  }

  override afterClose(): void {
    super.afterClose();
    if (this._gifts.length) timer.frameOnce(1, this, this.showWaiting);
    timer.clear(this, this.dropNext);
    const { close } = this._options;
    this._options = {};
    close?.();
    const reveal = found("CardAniPanel")?.getMe();
    // one whose screen is still on its way brings other heroes
    if (reveal?.isOpen) reveal.closeMe();
    const { levChange } = SysRef;
    if (!levChange?.isOpen) levChange?.checkOpen();
  }
}

/** A record of the popup's own, with everything that a cell asks for. */
function toGotItem({ attrs, ...gain }: Gain): GotItem {
  const own = "dwBaseId" in gain ? gain : { ...gain, dwBaseId: gain.itemid, dwCount: gain.itemcount || 1 };
  const item: GotItem = { ...own, aniPlay: true };
  if (attrs) Object.assign(item, { attrs: attrs.map(toAttr) });
  if (!item.baseInfo) QueryTools.readItemTemplate(item);
  item.isGem = QueryTools.findTpl(item.dwBaseId, "mydb_baoshishuxing_tbl") !== undefined;
  return item;
}

const toAttr = ({ attrtype, attrvalue }: { attrtype: number; attrvalue: number }) => ({
  type: attrtype,
  value: attrvalue,
  layout: false,
});
