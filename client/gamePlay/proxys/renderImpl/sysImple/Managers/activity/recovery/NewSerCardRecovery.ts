/*
 * Shows the page on which a hero is turned back to a lower star and level for an item. The chosen
 * card is the central state: the chooser hands it in through refreshShowRecoveryCard, and showCard
 * derives the hero's picture, the returned items and the cost from it. A press on the recovery
 * button checks card and stock, then passes the card and the very items on display to the
 * confirmation. Opening and closing both reset the choice.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { xianshizi1UI } from "#ui/xianshizi1UI";
import type { Card } from "../../card/cardBase/Card";
import { ItemTool, type KnownItem } from "../../item/ItemTool";
import { CardRecoveryBag } from "../../palace/CardRecoveryBag";
import { CardRecoveryConfirm } from "../../palace/CardRecoveryConfirm";
import { RollBackHero } from "../../palace/RollBackHero";
import {
  limitedLevelAfter,
  limitedPreviewOf,
  limitedPriceOf,
  limitedStarAfter,
  type RollBackPage,
  rollBackKinds,
} from "../../palace/rollBacks";
import { ItemTips } from "../../tips/ItemTips";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityImpl } from "../ActivityImpl";
import { ActivityType } from "../ActivityType";
import { CardTableGift } from "../cardTable/CardTableGift";
import { timeLeft } from "../details";
import { NewSerType } from "../newSer/NewSerType";
import "../newSer/NewSerManager";

const RULES = 1048;
const NOBODY = -1;
/** The room that an item takes in the list. */
const CELL = 106;
const ENOUGH = "#87655e";
const SHORT = "#fa5050";

/** An activity during which a hero can be turned back. */
export class NewSerCardRecovery extends ActivityImpl<xianshizi1UI> implements RollBackPage {
  protected override readonly rules = RULES;
  private _hero!: RollBackHero;
  /**
   * Undefined means that nobody is chosen; the list then shows the activity's own items and the
   * cost shows only the stock.
   */
  private _card?: Card;
  /** What comes back for him. */
  private _items: readonly KnownItem[] = [];

  /**
   * Type and hub are parameters so that the same page can serve under another activity; the
   * defaults put it under the newSer hub.
   */
  constructor(type: number = ActivityType.NEWSER, hub: ActFrameManager = SysRef.newSerManager) {
    super(xianshizi1UI, "xianshizi1", "", false, [type, NewSerType.LOOP_RECOVERY, hub]);
  }

  // ---- the screen

  override initPanel(): void {
    super.initPanel();
    const { listItems, imgNext, imgPrev, imgIcon } = this._ui;
    // Needs the finished screen, so it can't be made in the constructor. Nothing may draw the hero
    // before initPanel has run.
    this._hero = new RollBackHero(this._ui);
    UITools.bindListScrollTip(listItems, imgNext, imgPrev);
    imgIcon.resID = `${QueryTools.getTpl(this.itemId, "mydb_item_base_tbl_utf8")?.icon}.png`;
  }

  /** What a rollback takes, the same for all stars. */
  private get itemId(): number {
    // Reads the first needed item of the first row only. If the table gives no list, the id falls
    // back to 0.
    return QueryTools.getTplList("mydb_xianshihuitui_tbl")?.[0].needItem[0].type ?? 0;
  }

  override afterOpen(): void {
    super.afterOpen();
    this.refreshShowRecoveryCard(NOBODY);
  }

  /** What is open over the page goes with it: the activity may be over, or the hero another. */
  override afterClose(): void {
    super.afterClose();
    this._card = undefined;
    for (const window of [CardRecoveryBag.instance, CardRecoveryConfirm.instance]) window.closeMe();
  }

  refreshShowRecoveryCard(cardId: number, card?: Card): void {
    // The card is stored even while the page is closed, but the screen is touched only when it is
    // open. NOBODY wins over a card that is passed along with it.
    this._card = cardId === NOBODY ? undefined : card;
    if (!this.isOpen) return;
    // Only a new choice scrolls back to the start; a redraw through renderPanel leaves the list
    // where the player has moved it.
    this._ui.listItems.scrollTo(0);
    this.showCard();
  }

  protected override renderPanel(): void {
    this.Master.Time = timeLeft(this._info);
    this.showCard();
  }

  private showCard(): void {
    const { _card: card } = this;
    // The star after the rollback doesn't depend on the hero, while the level does: a hero of
    // level 250 comes back at 240.
    if (card) this._hero.show(card, limitedStarAfter(), limitedLevelAfter(card));
    else this._hero.clear();
    // Kept in a field because offer hands the same list to the confirmation, so both windows show
    // the same items.
    this._items = card ? limitedPreviewOf(card) : ItemTool.splitAsItems(this._subTpls[0]?.desc, "|", ":");
    this._ui.listItems.array = this._items;
    UITools.centerList(this._ui.listItems, CELL);
    this.showCost();
  }

  private get stock(): number {
    return world.data.bag.getItemCountByBaseId(this.itemId);
  }

  protected override recount(): void {
    // A change in the bag can alter only the stock here, so the hero and the list are left alone.
    this.showCost();
  }

  private showCost(): void {
    const { labCnt, imgAni } = this._ui;
    // Without a card there is no price, and comparing with 0 keeps the stock from counting as
    // short. With a price of 3 and nothing in the bag the label reads 0/3 in the SHORT colour and
    // imgAni shows; with 4 it reads 4/3 in the other colour.
    const price = this._card && limitedPriceOf(this._card);
    const isShort = this.stock < (price ?? 0);
    labCnt.text = price === undefined ? this.stock : `${this.stock}/${price}`;
    labCnt.color = isShort ? SHORT : ENOUGH;
    imgAni.visible = isShort;
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { imgOpenCard, btnClickCard, btnChange, btnRecovery, btnItemOutput, boxCost } = this._ui;
    if (target === imgOpenCard || target === btnClickCard || target === btnChange)
      CardRecoveryBag.instance.open(rollBackKinds.limited);
    if (target === btnRecovery) this.offer();
    if (target === btnItemOutput) this.openGift();
    if (target === boxCost) ItemTips.getIns().openId(this.itemId);
  }

  private offer(): void {
    // The order matters: a price can be worked out only for a chosen hero, so the missing hero has
    // to be ruled out before the stock is compared.
    if (!this._card) SendMsgTools.message("未选择英雄");
    else if (this.stock < limitedPriceOf(this._card)) SendMsgTools.message("回退道具数量不足");
    else CardRecoveryConfirm.instance.open(this._card, this._items, rollBackKinds.limited);
  }

  private openGift(): void {
    // The pack ids stand in one text divided by bars, so "1|2" becomes [1, 2]. If the activity has
    // no line, nothing opens.
    const packs = this._subTpls[0]?.bgRes.split("|").map(Number);
    if (packs) CardTableGift.getMe().showPanel(packs, "回退礼包");
  }
}

provideManager("newSerCardRecoveryManager", NewSerCardRecovery);
