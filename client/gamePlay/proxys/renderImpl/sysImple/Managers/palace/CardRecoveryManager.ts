/*
 * Shows what a hero would give back and what turning him back costs, leads on to the question, and
 * shows the reward when the server reports success. A hero comes in through
 * refreshShowRecoveryCard, and renderPanel derives the list, the price, the figure and the stock
 * from him. The question then gets the same card and the same list that the page shows. Notices
 * about cards and the bag lead to renderPanel again, so everything on the page can be rebuilt from
 * the chosen card alone.
 */
import { world } from "#client/game/acg/logic/world";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { pbRollBackHero } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { yingxiongshendianzi3UI } from "#ui/yingxiongshendianzi3UI";
import { CardTrans } from "../card/CardTrans";
import type { Card } from "../card/cardBase/Card";
import { CardCmd } from "../card/cmd/CardCmd";
import { heroItem } from "../card/returnItems";
import { ItemGetPanel } from "../item/ItemGetPanel";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemTool, type KnownItem } from "../item/ItemTool";
import { ItemType } from "../item/ItemType";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { onDarkGround } from "../Others/runtime/CostHtml";
import { GetWayTip } from "../tips/GetWayTip";
import { ItemTips } from "../tips/ItemTips";
import { tellShortage } from "../tips/tellShortage";
import { CardRecoveryBag } from "./CardRecoveryBag";
import { CardRecoveryConfirm } from "./CardRecoveryConfirm";
import { CardRecoveryTpl } from "./CardRecoveryTpl";
import { RollBackHero } from "./RollBackHero";
import { levelAfter, previewOf, priceOf, type RollBackPage, starAfter } from "./rollBacks";

/**
 * The place under which the palace gets this page.
 */
const TAB = 3;
const RULES = 1046;
/** The constants that name the item which a rollback costs, and what there is to see before a hero is chosen. */
const ITEM = 353;
const EXAMPLE = 350;
const NOBODY = -1;
/** The room that an item takes in the list. */
const CELL = 106;

/** The rollback: a hero becomes what he was, and the player gets back what has gone into him. */
export class CardRecoveryManager extends ManagerBase<yingxiongshendianzi3UI> implements RollBackPage {
  protected override readonly rules = RULES;
  /**
   * Made in initPanel, as it needs the screen, so nothing may draw before that.
   */
  private _hero!: RollBackHero;
  private _card?: Card;
  /** What comes back for him, as the page and the question list it. */
  private _items: readonly ItemInfo[] = [];

  constructor() {
    super(yingxiongshendianzi3UI, "yingxiongshendianzi3", "yingxiongshendian.json");
  }

  /**
   * The returns hang on the card and the stock on the bag, so either notice draws the whole page
   * anew.
   */
  protected override readonly hears = hearing({
    [CardCmd.CARD_REFRESH]: () => this.redraw(),
    [CardCmd.BAG_REFRESH]: () => this.redraw(),
  });

  private redraw(): void {
    // The drawing is put off, and the page may be closed by the time it runs; that is why
    // renderPanel asks isOpen again.
    if (this.isOpen) timer.callLater(this, this.renderPanel);
  }

  override initManager(): void {
    SysRef.cardPalaceMan.addPage(TAB, this);
    this.registerTplParser("mydb_yingxionghuitui_tbl", CardRecoveryTpl);
    SendMsgTools.addOperMsgHandler(CardCmd.REQ_CARD_RECOVERY, (_id, code, result) => {
      // The reward doesn't depend on the page being open. Any other code, or an answer without a
      // result, shows nothing here.
      if (code === pbRollBackHero.EC_SUCC && result) ItemGetPanel.getMe().showPanel(readGains(result));
    });
    CardTrans.getMe();
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.HEROROLLBACK);
  }

  // ---- the screen

  override initPanel(): void {
    SysRef.cardPalaceMan.holdPage(this._ui);
    this._hero = new RollBackHero(this._ui);
    this._ui.imgIcon.resID = `${this.item?.icon}.png`;
  }

  /**
   * The price, the stock, the icon and both tips go by this one id, so another item in the
   * constants changes them together.
   */
  private get itemId(): number {
    return QueryTools.getConstant(ITEM);
  }
  private get item() {
    return QueryTools.findTpl(this.itemId, "mydb_item_base_tbl_utf8");
  }
  private get stock(): number {
    return world.data.bag.getItemCountByBaseId(this.itemId);
  }

  override afterOpen(): void {
    this.refreshShowRecoveryCard(NOBODY);
  }

  override afterClose(): void {
    this._card = undefined;
  }

  /**
   * Takes the hero to be shown. The id matters only as NOBODY, which drops even a card that was
   * passed; with any other id the card decides, and without one nobody is chosen. The screen must
   * exist, since the list is scrolled before isOpen is asked.
   */
  refreshShowRecoveryCard(cardId: number, card?: Card): void {
    this._card = cardId === NOBODY ? undefined : card;
    // Another choice starts its list from the beginning. A redraw after a notice goes straight to
    // renderPanel and doesn't scroll back.
    this._ui.listItems.scrollTo(0);
    this.renderPanel();
  }

  private renderPanel(): void {
    if (!this.isOpen) return;
    // The card may have been disposed of since it was chosen, so it is dropped before the preview
    // and the price are read from it.
    if (this._card?.disposed) this._card = undefined;
    const card = this._card;
    // Kept in the field because offer passes this very list on, so the question can't list
    // anything else than the page.
    this._items = card ? previewOf(card) : exampleItems();
    this.showPrice(card);
    // The star after a rollback is the same for every hero, while the level depends on the card.
    if (card) this._hero.show(card, starAfter(), levelAfter(card));
    else this._hero.clear();
    this.showItems();
  }

  private showPrice(hero?: Card): void {
    const { imgPrice, boxCost2, btnRecovery } = this._ui;
    imgPrice.visible = boxCost2.visible = hero !== undefined;
    // Gray is only a look: the button still takes presses, and offer then says that nobody is
    // chosen.
    btnRecovery.gray = !hero;
    if (hero) boxCost2.dataSource = { itemID: this.itemId, cost: priceOf(hero), colors: onDarkGround };
  }

  private showItems(): void {
    const { listItems } = this._ui;
    listItems.array = this._items;
    UITools.centerList(listItems, CELL);
    this.recount();
  }

  /**
   * Writes only the stock and leaves the hero, the price and the list as they are.
   */
  protected override recount(): void {
    this._ui.labCnt.text = this.stock;
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { imgOpenCard, btnClickCard, btnChange, btnRecovery, btnItemOutput, boxCost } = this._ui;
    // The first of these is visible while nobody is chosen and the other two while somebody is, so
    // there is a way to the chooser in both states.
    if (target === imgOpenCard || target === btnClickCard || target === btnChange) CardRecoveryBag.instance.open();
    if (target === btnRecovery) this.offer();
    if (target === btnItemOutput) GetWayTip.getMe().openID(this.itemId);
    if (target === boxCost) ItemTips.getIns().openId(this.itemId);
  }

  private offer(): void {
    // This has to come first, because the price can only be told for a hero. A stock equal to the
    // price is enough: at a price of 5, four hourglasses lead to the shortage and five to the
    // question.
    if (!this._card) SendMsgTools.message("未选择英雄");
    else if (this.stock < priceOf(this._card)) tellShortage("道具不足", { id: this.itemId });
    else CardRecoveryConfirm.instance.open(this._card, this._items);
  }
}

const exampleItems = (): KnownItem[] => ItemTool.splitAsItems(QueryTools.findTpl(EXAMPLE, "mydb_quanju_tbl")?.desc);

/** What the player has got: the hero as he is now, then heroes one by one, and so many of all else. */
function readGains({ nParam1: form = 0, nParam2: level, operItems = [], errItems = [] }: OperResult): ItemInfo[] {
  // The two arrays run side by side: operItems holds the ids and errItems the count at the same
  // index. A hero with a count of 3 becomes three entries of 1, while another item with 3 stays
  // one entry.
  const items = operItems.flatMap((dwBaseId, index): ItemInfo[] => {
    const item = QueryTools.readItemTemplate<ItemInfo>({ dwBaseId, dwCount: errItems[index] });
    return ItemType.isCard(item) ? Array.from({ length: errItems[index] }, () => ({ ...item, dwCount: 1 })) : [item];
  });
  // The hero himself comes first, made from the form and level that the server reports.
  return [heroItem(form, level), ...items];
}

// Runs on import, so a module that needs SysRef.cardRecoveryManager has to see to it that this one
// is loaded.
provideManager("cardRecoveryManager", CardRecoveryManager);
