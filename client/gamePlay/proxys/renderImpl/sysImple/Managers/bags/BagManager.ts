/*
 * Runs the bag screen and keeps the count of hero fragments, which live here and not in
 * `world.data.bag`. Server messages and bag events change the data first and then call `changed`,
 * which defers the redrawing of the list and the reckoning of the red dots. Opening takes another
 * path: `openBag` notes a tab, `afterOpen` selects it, and `showTab` lays out the buttons and
 * fills the list at once. The dots depend on what the list holds, so the list is filled before
 * `checkTipUse` in both cases. The dot for the bag as a whole is kept up even while the screen is
 * closed.
 */
import { world } from "#client/game/acg/logic/world";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { centreOf, fly } from "#client/game/acg/render/sysTools/utils/flight";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { sameId } from "#client/gamePlay/proxys/logicImpl/IdMap";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { provideManager, SysRef } from "#sys/SysRef";
import { bagUI } from "#ui/bagUI";
import { BatchComPanel } from "../combine/BatchComPanel";
import { found } from "../found";
import { followFunctions } from "../funcOpen/locks";
import { ItemCmd } from "../item/ItemCmd";
import { ItemGetPanel } from "../item/ItemGetPanel";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemType } from "../item/ItemType";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { FragmentTips } from "../tips/FragmentTips";
import { VaultCmd } from "../vault/VaultCmd";
import { BagCell } from "./BagCell";
import { BagCmd } from "./BagCmd";
import { bagTabs } from "./BagTab";
import { FragmentTpl } from "./FragmentTpl";
import { type Fragment, HeroFragments, isReady } from "./HeroFragments";
import { ItemSellSetPanel } from "./ItemSellSetPanel";
import { TipRotation } from "./TipRotation";

const TIPS = 1009;
const STORE_EFFECT = "1192";
/** Where the list begins: below the row of buttons, or in its place. */
const BELOW_BUTTONS = 167;
const NO_BUTTONS = 120;

/** The player's bag: items, equipment, hero fragments, divine stones and gems. */
export class BagManager extends ManagerBase<bagUI> {
  // the tabs
  static readonly PROP = 0;
  /**
   * These numbers are positions both in `tabBagType` and in `bagTabs`, so the three must keep the
   * same order.
   */
  static readonly EQUIP = 1;
  static readonly FRAGMENT = 2;
  static readonly SP = 3;
  static readonly GEM = 4;

  readonly fragments = new HeroFragments();
  /** The tab that the next opening shows. */
  private _index = BagManager.PROP;
  /**
   * Made in `initPanel`, so it can't be used before the screen has been built.
   */
  private _tips!: TipRotation;
  /** The last item of the tab that calls for attention. */
  private _lastWanting?: ItemInfo;

  constructor() {
    super(bagUI);
  }

  protected override readonly hears = hearing({
    // of a player who has none the next line says nothing
    logicShowOffLine: () => this.fragments.clear(),
    // Refreshes without clearing: the fragments may have been told before the server reports
    // ready, and would be lost.
    [SERVER_READY]: () => this.changed(),
    [BagCmd.FRAG_REFRESH]: fragments => this.refillFragments(fragments),
    [BagCmd.FRAG_UPDATE]: fragment => this.updateFragment(fragment),
    [BagCmd.RET_FRAG_COMP]: answer => this.showHeroes(answer),
    // Tells the outcome and nothing more; the melted items leave the bag with MSG_MELT_RESULT.
    [BagCmd.RET_MELT]: ({ thecode }) => SendMsgTools.msgByOper(BagCmd.RET_MELT, thecode),
    [BagCmd.MSG_MELT_RESULT]: melted => this.removeMelted(melted),
    [VaultCmd.RET_CRET_STORAGE_ITEM]: answer => this.showStoring(answer),
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.changed(),
    updateBagWealth: () => this.changed(),
    bagSlotsChange: () => this.changed(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_suipian_tbl", FragmentTpl);
  }

  // ---- opening

  /** Opens on a tab. */
  openBag(tab: number, _filter = 0): void {
    this._index = tab;
    this.openMe();
  }

  override initPanel(): void {
    const { tabBagType, listItems, imgArrow, htmlDesc, imgTipGem, imgTipAllCom } = this._ui;
    UIStage.getInstance().setStagePosConfig(this._ui, { noTween: true });
    // A change of `selectedIndex` comes to `showTab` through this handler, whether a click or
    // `afterOpen` makes it.
    tabBagType.selectHandler = () => this.showTab();
    Object.assign(listItems.scrollBar, { elasticDistance: 100, elasticBackTime: 100 });
    UITools.bindListScrollTip(listItems, imgArrow);
    // Scrolling can bring the wanted item into view or out of it, so the hint is worked out anew.
    listItems.scrollBar.on("change", this, this.checkTipMore);
    RDBinder.bindRD(imgTipGem, RDType.BAG_GEM_TAB);
    RDBinder.bindRD(imgTipAllCom, RDType.BAG_GEM_COM);
    const texts = TplTable.getTbl("mydb_String_tbl").getTplInfo(TIPS)?.content ?? "";
    this._tips = new TipRotation(htmlDesc, texts.split("|"));
    this._tips.next();
  }

  override afterOpen(): void {
    const { tabBagType } = this._ui;
    const tab = this._index;
    // Reset before the tab is shown, so that an opening that doesn't go through `openBag` begins
    // with the items.
    this._index = BagManager.PROP;
    // If the tab is already selected there is no change to set off the handler, so the tab is
    // shown directly.
    if (tabBagType.selectedIndex === tab) this.showTab();
    else tabBagType.selectedIndex = tab;
  }

  /** Makes room for the tab's buttons, and lets its items appear. */
  private showTab(): void {
    const { tabBagType, btnSellEquips, btnVault, boxCom, boxEff, labCount, listItems } = this._ui;
    const tab = tabBagType.selectedIndex;
    const { spaceY, takesCells = false } = bagTabs[tab];
    // Clears away effects that are still flying from an earlier tab.
    boxEff.removeChildren();
    // `placeButtons` reads the visibility of this button and of `boxCom`, so both are set before
    // it can be called.
    btnSellEquips.visible = tab === BagManager.EQUIP;
    boxCom.visible = tab === BagManager.GEM;
    followFunctions(btnVault, () => this.placeButtons());
    labCount.visible = takesCells;
    listItems.spaceY = spaceY;
    this.refreshItems();
    this.popIn();
  }

  private placeButtons(): void {
    const { tabBagType, btnSellEquips, btnVault, boxCom, boxBag } = this._ui;
    const hasVault = SysRef.funcopenManager?.sysAvailable(FunID.VAULT) === true;
    // While there is no function manager the call gives undefined; the comparison makes that a
    // plain false.
    btnVault.visible = tabBagType.selectedIndex === BagManager.PROP && hasVault;
    // One visible button is enough: the item tab begins at 167 with the warehouse unlocked, and at
    // 120 without it.
    boxBag.top = btnSellEquips.visible || btnVault.visible || boxCom.visible ? BELOW_BUTTONS : NO_BUTTONS;
  }

  private popIn(): void {
    // Each cell starts 16 later than the one before: the cell at index 4 waits 64 and has its full
    // size at 124.
    this._ui.listItems.cells.forEach((cell, index) => {
      cell.scale(0);
      Tween.to<Container>(cell, { scaleX: 1, scaleY: 1 }, 60, { delay: 16 * index, ease: ease.backOut });
    });
  }

  // ---- the list

  /** Shows the tab of an open bag anew from its top; for features that have changed items. */
  refreshItems(): void {
    // A closed bag needs nothing, as the next opening fills the list anyway.
    if (!this.isOpen) return;
    this.showItems();
    this._ui.listItems.scrollTo(0);
    this.checkTipUse();
  }

  /**
   * Leaves the scroll position to the caller: `refreshItems` goes to the top afterwards, a
   * deferred change doesn't.
   */
  private showItems(): void {
    const { tabBagType, listItems, labCount } = this._ui;
    const { usedGrid, maxGrid } = world.data.bag;
    listItems.array = bagTabs[tabBagType.selectedIndex].items();
    labCount.text = `${usedGrid}/${maxGrid}`;
  }

  /** However much changes in a frame, the bag follows once, at its end. */
  private changed(): void {
    if (this.isOpen) timer.callLater(this, this.showItems);
    // Asked for even when the bag is closed, since the dot that leads to it hangs on the
    // fragments, and after the list, whose contents it reads.
    timer.callLater(this, this.checkTipUse);
  }

  /** Finds out anew which red dots show. */
  checkTipUse(): void {
    const canMakeHero = this.fragments.all.some(isReady);
    // Sent before the check for an open screen. Only a hero that can be made lights this dot;
    // items and equipment light those of their tabs.
    RDBinder.sendTip(this, RDType.BAG, canMakeHero);
    if (!this.isOpen) return;
    const { imgTipProp, imgTipEquip, imgTipCom, listItems } = this._ui;
    // Goes through the whole bag and not just the tab on show, so that the other tab's dot is
    // right too.
    const wanting = [...world.data.bag.items.values()].filter(BagCell.needTip);
    imgTipProp.visible = wanting.some(ItemType.isProp);
    imgTipEquip.visible = wanting.some(item => ItemType.isEquip(item));
    imgTipCom.visible = canMakeHero;
    for (const cell of listItems.cells as BagCell[]) cell.checkNeedTip();
    // Compares the objects themselves. Items of other tabs aren't in this list, so the result is
    // undefined when nothing on the present tab calls for attention.
    this._lastWanting = (listItems.array as ItemInfo[]).findLast(item => (wanting as ItemInfo[]).includes(item));
    this.checkTipMore();
  }

  /** Whoever follows a dot to his bag finds the item also when it lies further down. */
  private checkTipMore(): void {
    const { listItems, imgTipMore, imgArrow } = this._ui;
    const shown = (listItems.cells as BagCell[]).some(({ dataSource }) => dataSource === this._lastWanting);
    // Needs an item that is wanted but in no cell, and the arrow, without which there is no hint
    // to give.
    imgTipMore.visible = imgArrow.visible && this._lastWanting !== undefined && !shown;
  }

  /** An item flies to the warehouse. */
  private showStoring({ thecode, items: [stored] }: netData.stCretStorageItem): void {
    // Stays still after a refusal, an empty list or with the bag closed; of several stored items
    // the first one flies.
    if (thecode || !stored || !this.isOpen) return;
    const { listItems, boxEff, btnVault } = this._ui;
    const place = (listItems.array as ItemInfo[]).findIndex(({ i64Id }) => sameId(i64Id, stored.i64id));
    const cell = listItems.getCell(place);
    // If the item has no cell, `effect` stays empty and the next line ends it.
    const effect = cell && ResGetTools.playSkEffect(boxEff, STORE_EFFECT, "texiao", true);
    if (!effect) return;
    const done = (): void => effect.dispose();
    fly(effect, boxEff, centreOf(cell), centreOf(btnVault), 1000, { ease: ease.cubicIn, done });
  }

  // ---- hero fragments

  /** How many the player has of a fragment. */
  getFragNum(id: number): number {
    return this.fragments.count(id);
  }

  /** Copies of all fragments, by their ids. */
  getFrag(): Map<number, Fragment> {
    // The counts can be changed in a copy without touching the bag's own, but `fragTpl` is the
    // same object in both.
    return new Map(this.fragments.all.map(fragment => [fragment.dwBaseId, { ...fragment }]));
  }

  private refillFragments({ infos }: netData.stHeroPiecesInfo): void {
    // The message holds the full list, so a fragment that it doesn't name must not survive from
    // before.
    this.fragments.clear();
    for (const { itemid, itemcount } of infos) this.fragments.set(itemid, itemcount);
    this.changed();
  }

  private updateFragment({ pieceid, finalcount }: netData.stHeroPieceChange): void {
    // `finalcount` is the new total and not a difference: with 7 held and 1 told, 1 remains.
    this.fragments.set(pieceid, finalcount);
    this.changed();
  }

  /**
   * Leaves the fragment counts alone; those come with FRAG_UPDATE or FRAG_REFRESH.
   */
  private showHeroes({ thecode, heros }: netData.stQueryUsePieceRet): void {
    SendMsgTools.msgByOper(BagCmd.RET_FRAG_COMP, thecode);
    if (thecode) return;
    const cards = heros.map(({ itemid, itemcount }) => {
      // The server names a row of the card table, and the panel needs the item in its actID: row
      // 55 might stand for item 708104. Each `itemid` must have such a row.
      const { actID } = QueryTools.getTpl(itemid, "mydb_cardobj_tbl")!;
      return { dwBaseId: actID, dwCount: itemcount };
    });
    ItemGetPanel.getMe().showPanel(cards);
    FragmentTips.getMe().closeMe();
    BatchComPanel.getMe().closeMe();
  }

  // ---- melting

  private removeMelted({ items }: netData.stResolvedItems): void {
    for (const id of items) {
      const opItem = world.data.bag.take(id);
      // An id that the bag doesn't have is passed over, and the rest are still removed.
      if (!opItem) continue;
      const change = { type: ItemCmd.SUB_DELETE, tplID: opItem.dwBaseId, opItem };
      // Announces the removal as an ordinary bag change. This manager hears UPDATE_BAG_ITEM as
      // well, so nothing is redrawn here.
      ACGRender.proxy?.commandHandler(ItemCmd.UPDATE_BAG_ITEM, change);
    }
  }

  // ---- clicks

  override mouse_click({ target }: ClickEvent): void {
    const { btnSellEquips, btnVault, btnCom, imgDesc } = this._ui;
    if (target === btnSellEquips) ItemSellSetPanel.getMe().openMe();
    else if (target === btnVault) SysRef.vault.openMe();
    else if (target === btnCom) this.openGemSynthesis();
    else if (target === imgDesc) this._tips.next();
  }

  private openGemSynthesis(): void {
    // The panel is looked up by name and may not be there; then, or when `checkComOpen` says no,
    // the click does nothing.
    const panel = found("GemOperPanel")?.getMe();
    if (panel?.checkComOpen()) panel.openByIndex(0);
  }
}

// Makes the manager reachable as `SysRef.bagManager`, which is how the cells call `checkTipUse`
// after a click.
provideManager("bagManager", BagManager);
