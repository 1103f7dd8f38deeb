/*
 * Runs the mall's screen, keeps how often each of the goods was bought, and sends purchases and
 * resets to the server. The catalogue is read when the base data is loaded, and the counts come
 * with the shop log; later answers change single counts, after which the screen and the windows
 * with the same goods are drawn anew. Choosing a shop goes through `showShop`, `showTab`, `render`
 * and `recount` in that order, each relying on the shop, page or goods that the one before has
 * settled. Nothing is listed before the counts are known.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { mayBeLeftOut } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import { shopUI } from "#ui/shopUI";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { FunID } from "../Others/FunID";
import { CoinIcon } from "./CoinIcon";
import { readCatalogue, type Shelf, type Shop } from "./catalogue";
import { forLevel, type Goods, goodsOf, jadeDust, priceOf } from "./goods";
import { Price } from "./Price";
import { RandShopManager } from "./randShop/RandShopManager";
import { RandShopPackTpl } from "./randShop/RandShopPackTpl";
import { RandShopPanel } from "./randShop/RandShopPanel";
import { RandShopTpl } from "./randShop/RandShopTpl";
import { ShopCmd } from "./ShopCmd";
import { ShopPanel } from "./ShopPanel";
import { ShopTip } from "./ShopTip";
import { type ShopRow, ShopTpl } from "./ShopTpl";
import { ShopType } from "./ShopType";

const RULES = 20;
/** The page of the shop for points that shows first, and the one that is only reached from its feature. */
const FIRST = 3;
const SHARING = 13;
const TAB_HEIGHT = 50;
const TABS_IN_ROW = 7;
/** How far above the lower edge the shelf ends where no pages stand below it. */
const FOOT = 156;

/** The mall. It also knows what is sold in the shops that other features open. */
export class ShopManager extends ManagerBase<shopUI> {
  protected override readonly rules = RULES;
  private _shops: ReadonlyMap<number, Shop> = new Map();
  /** How often the player has bought each of the goods; nothing until the server has told. */
  private _times?: Map<number, number>;
  /** What follows the purchase that is under way. */
  private _bought?: () => void;
  /**
   * The chosen tab, a number of `ShopType` and the key into `_shops`.
   */
  private _type = 0;
  /** The pages that are listed now, and the goods. */
  private _tabs: readonly Shelf[] = [];
  /**
   * What `recount` and the buttons go by. It is empty while a page with drawn goods is in sight.
   */
  private _goods: readonly ShopRow[] = [];
  /** Whether the pages of the shop for points are in sight. */
  private _showsTabs = true;

  private readonly _drawn = create(RandShopManager);
  private readonly _popup = create(ShopTip);
  private readonly _drawnPopup = create(RandShopPanel);
  private readonly _heroes = create(ShopPanel);

  constructor() {
    super(shopUI);
  }

  protected override readonly keepsOthers = true;

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      this._shops = readCatalogue();
    },
    // The log replaces the whole map, so goods it doesn't name count as not bought.
    [ShopCmd.MSG_SHOP_LOG]: ({ info }) => {
      this._times = new Map(info.map(({ nGoodsID, nGottedNum }) => [nGoodsID, nGottedNum]));
      this.refresh();
    },
    // Only the purse is brought up to date. The check stands here because `recount`, unlike
    // `render`, doesn't ask whether the screen is open.
    clanupdated: () => this.isOpen && this.recount(),
    [UINotice.VIP_LEV_CHANGE]: () => this.render(),
    // The level decides through `forLevel` which goods are listed, in the shop window as well, so
    // more than this screen is redrawn.
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.refresh(),
  });

  override initManager(): void {
    mayBeLeftOut(ShopCmd.MSG_SHOP_LOG);
    this.registerTplParser("mydb_ShopMall_tbl", ShopTpl);
    this.registerTplParser("mydb_suijishangdian_tbl", RandShopTpl);
    this.registerTplParser("mydb_shangdianpack_tbl", RandShopPackTpl);
    this._drawn.setMasterManager(this);
    SendMsgTools.addOperMsgHandler(ShopCmd.RET_BUY_ITEM, (_id, code, result) => this.purchased(code, result));
    SendMsgTools.addOperMsgHandler(ShopCmd.REQ_RESET, (_id, code, result) => {
      // In spite of its name `errItems` holds the goods whose counts begin anew. After a failure
      // the counts stay as they are.
      if (code === 0) this.begunAnew(result?.errItems ?? []);
    });
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.SHOP);
  }

  // ---- for other features

  /** Its screen, in which the shops stand that draw their goods. */
  get ui(): shopUI {
    return this._ui;
  }

  /** Opens a shop, or one page of it, in a window of its own. */
  openByType(type: number, tab = -1): void {
    const shop = this._shops.get(type);
    // Without a page number, or in a shop without pages, the whole shop is meant. A number that no
    // page has gives undefined and ends in the message below.
    const shelf = shop?.tabs.length && tab !== -1 ? shop.tabs.find(page => page.tab === tab) : shop;
    if (!shelf || !isOpen(shelf)) SendMsgTools.message("该商店未开启");
    else if (shelf.drawn.length) this._drawnPopup.open(shelf.drawn);
    else this._popup.openType(type, shelf);
  }

  /** Opens the exchange of heroes. */
  openPanel(): void {
    this._heroes.openMe();
  }

  /** How often the player has bought some goods since their limit began. */
  timesOf(goods: number): number {
    return this._times?.get(goods) ?? 0;
  }

  /** Goods as cells show them. */
  list(rows: readonly ShopRow[]): Goods[] {
    return rows.map(row => goodsOf(row, this.timesOf(row.id)));
  }

  /**
   * There is room for one callback: each request replaces the one before, and a request without a
   * callback clears it.
   */
  reqBuy({ id }: ShopRow, nCount: number, bought?: () => void): void {
    this._bought = bought;
    this.sendRpcNotice(ShopCmd.REQ_BUY_ITEM, { dwGoodsID: id, nCount });
  }

  /** Asks whether the limits of a shop should begin anew for what that costs. */
  askReset(type: number, goods: readonly ShopRow[]): void {
    const [first] = goods;
    if (!first) return;
    // Stops before the question, as a reset would cost something and change nothing.
    if (!goods.some(({ id }) => this.timesOf(id))) return SendMsgTools.message("还没有用过限购数量，无需重置");
    // The first of the goods speaks for all of them, for the price as well as for the name in the
    // question.
    const [coin, amount] = first.resetCost;
    const price = new Price(amount, coin);
    // `times` rounds down, so 79 ingots for a price of 80 give 0 and end here.
    if (!price.times) return SendMsgTools.message(`${price.name}不足`);
    const page = first.ptTab ? first.ptTabName : first.shopName;
    const question =
      RTTool.cStr("是否花费", "#6d4226") +
      RTTool.cStr(`${amount}${price.name}`, "#0a85e8") +
      RTTool.cStr(`重置${page}商城限购数量`, "#6d4226");
    const remark = RTTool.cStr("该操作仅重置限购数量，不改变商品种类", "#eb442b");
    // The counts don't change on confirming, only when the server's answer reaches `begunAnew`.
    MessageBox.showMsg(`${question}<br/>${remark}`, () => this.sendRpcNotice(ShopCmd.REQ_RESET, { shoptype: type }));
  }

  // ---- what the server says

  private purchased(code: number, result?: OperResult): void {
    // Taken out before the code is looked at, so a failed purchase drops it too and it can't run
    // after a later one. It also leaves room for a callback that buys again.
    const bought = this._bought;
    this._bought = undefined;
    if (code !== 0) return;
    // A purchase may be answered before the log has come.
    this._times ??= new Map();
    // The first number is the id of the goods, the second their new count, which replaces the old
    // one and isn't added to it.
    this._times.set(result?.nParam1 ?? 0, result?.nParam2 ?? 0);
    // Comes before the callback, so that this finds the new counts and redrawn windows.
    this.refresh();
    bought?.();
  }

  private begunAnew(goods: readonly number[]): void {
    // A missing entry reads as 0 in `timesOf`.
    for (const id of goods) this._times?.delete(id);
    this.refresh();
  }

  /**
   * Can be called at any time: each of the three does nothing while its window is closed.
   */
  private refresh(): void {
    this.render();
    this._popup.renderPanel();
    this._heroes.renderPanel();
  }

  // ---- the screen

  override initPanel(): void {
    const { listItem, imgArrow, tabShop, listPoint, labResetTime } = this._ui;
    labResetTime.visible = false;
    UITools.bindListScrollTip(listItem, imgArrow);
    tabShop.selectHandler = type => this.showShop(type);
    listPoint.selectHandler = () => this.showTab();
  }

  override afterOpen(): void {
    // The tab that was chosen last is still selected, so the mall opens where it was left.
    this.showShop(this._ui.tabShop.selectedIndex);
  }

  private get shop(): Shop | undefined {
    return this._shops.get(this._type);
  }

  /**
   * The index counts the listed pages only, hence `_tabs` and not the shop's own pages. It is
   * undefined when a shop has pages but none is listed.
   */
  private get shelf(): Shelf | undefined {
    return this.shop?.tabs.length ? this._tabs[this._ui.listPoint.selectedIndex] : this.shop;
  }

  private showShop(type: number): void {
    // Has to come first, since the `shop` getter used below looks up this type.
    this._type = type;
    const { boxPoint, listPoint, imgPoint, listItem } = this._ui;
    this._tabs = this.shop?.tabs.filter(isListed) ?? [];
    listPoint.array = this._tabs.map(({ name }) => ({ name }));
    // Eight pages need two rows, 100 high; no pages give 0.
    boxPoint.height = listPoint.height = Math.ceil(this._tabs.length / TABS_IN_ROW) * TAB_HEIGHT;
    imgPoint.visible = type === ShopType.POINT;
    const first = type === ShopType.POINT ? this._tabs.findIndex(({ tab }) => tab === FIRST) : 0;
    // `findIndex` gives -1 when the preferred page isn't listed, and the first page is taken then.
    // Without pages nothing is selected.
    listPoint.selectedIndex = this._tabs.length ? Math.max(first, 0) : -1;
    this.foldTabs();
    this.showTab();
    listItem.scrollTo(0);
  }

  /** The pages of the shop for points can be folded away. */
  private foldTabs(): void {
    const { boxPoint, boxShop, btnArrow } = this._ui;
    // Folding concerns the shop for points alone; the pages for skills always show, and other
    // shops have none in sight.
    boxPoint.visible = this._type === ShopType.POINT ? this._showsTabs : this._type === ShopType.SKILL;
    btnArrow.rotation = boxPoint.visible ? 180 : 0;
    // With two rows of pages in sight the shelf ends at 156 + 100 = 256, folded away at 156.
    boxShop.bottom = FOOT + (boxPoint.visible ? boxPoint.height : 0);
  }

  private showTab(): void {
    const { btnReset, btnTip, imgReCoin, labReCoin, boxTime, labCity } = this._ui;
    const { shelf } = this;
    const first = shelf?.goods[0];
    labCity.text = shelf?.name ?? "";
    btnReset.visible = btnTip.visible = Boolean(first?.canReset);
    boxTime.visible = Boolean(first?.resetType);
    if (first?.canReset) {
      const [coin, amount] = first.resetCost;
      CoinIcon.of(imgReCoin).coinType = coin;
      labReCoin.text = `${amount}重置`;
    }
    this.render();
  }

  private render(): void {
    // Before the log has come the limits would all look unused, so nothing is drawn until then.
    if (!this.isOpen || !this._times) return;
    const { boxShop, boxRankShop, btnFashion, listItem } = this._ui;
    const { shelf } = this;
    const drawn = shelf?.drawn ?? [];
    // Only a page of a shop can show drawn goods here. When the shelf is the shop itself, its
    // ordinary goods are listed.
    boxRankShop.visible = drawn.length > 0 && shelf !== this.shop;
    boxShop.visible = !boxRankShop.visible;
    // Emptying the goods also hides the purse in `recount` and leaves `askReset` nothing to work
    // on.
    this._goods = boxRankShop.visible ? [] : forLevel(shelf?.goods ?? []);
    if (boxRankShop.visible) this._drawn.open(drawn);
    else this._drawn.closeMe(true);
    btnFashion.visible = this._type === ShopType.SKIN;
    listItem.array = this.list(this._goods);
    this.recount();
  }

  protected override recount(): void {
    const { imgCoin, labNum, btnAccess, imgCost2, imgIcon2, labNum2 } = this._ui;
    // The first of the goods decides which currency the purse shows. Without goods the purse and
    // its button are hidden, so `btnAccess` can count on there being one.
    const [first] = this._goods;
    imgCoin.visible = labNum.visible = btnAccess.visible = first !== undefined;
    if (first) priceOf(first).showPurse(imgCoin, labNum);
    imgCost2.visible = this._type === ShopType.GEM;
    jadeDust.showPurse(imgIcon2, labNum2);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnReset, btnAccess, btnFashion, btnArrow2 } = this._ui;
    if (target === btnAccess) priceOf(this._goods[0]).getMore();
    if (target === btnReset) this.askReset(this._type, this._goods);
    if (target === btnFashion) SysRef.fashionShopManager.openMe();
    if (target !== btnArrow2) return;
    // Flipped before `foldTabs`, which reads it.
    this._showsTabs = !this._showsTabs;
    this.foldTabs();
  }
}

/**
 * The function of the first goods holds for the whole shelf. A shelf without goods, or with
 * function 0, counts as open.
 */
const isOpen = ({ goods: [first] }: Shelf): boolean => !first?.func || SysRef.funcopenManager.sysAvailable(first.func);

function isListed(shelf: Shelf): boolean {
  const [first] = shelf.goods;
  if (first) return isOpen(shelf) && shelf.tab !== SHARING && !first.wxBlock;
  // Reached only by shelves without ordinary goods. One drawn shop that is open is enough, and the
  // day must be past: `dwOpenDay` 3 is listed from day 4 on. With no drawn shops either, the page
  // stays away.
  const { openSrvDay } = world.data;
  const level = MyLogicData.getLevel();
  return shelf.drawn.some(({ dwOpenLev, dwOpenDay }) => dwOpenLev <= level && dwOpenDay < openSrvDay);
}

provideManager("shopManager", ShopManager);
