/*
 * Holds the window of the returning-player pages and decides which tabs it has. Each state from
 * the server goes through `updataInfo` into `_dots`, whose keys are the pages that run and whose
 * values are their dots; the home button, the red dot and the tabs follow from it. Pages register
 * by type, and choosing a tab closes the page in `_man` and opens the registered one in
 * `boxContent`. A page reports its own dot through `setSubActTip`, which updates the tabs without
 * building them anew.
 */
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ReturningRow } from "#client/gamePlay/rules/returning";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { create } from "#engine/create";
import { provideManager, SysRef } from "#sys/SysRef";
import { huiguizhuUI } from "#ui/huiguizhuUI";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing, ManagerBase } from "../../ManagerBase";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { showStripHints, turnByArrows } from "../../Others/stripHints";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { PlayerRegreHY } from "./PlayerRegreHY";
import type { PlayerRegressionActImpl } from "./PlayerRegressionActImpl";
import { PlayerRegressionGift } from "./PlayerRegressionGift";
import { PlayerRegressionLogin } from "./PlayerRegressionLogin";
import { PlayerRegressionShop } from "./PlayerRegressionShop";
import { PlayerRegressionTpl } from "./PlayerRegressionTpl";
import { PlayerRegressionType } from "./PlayerRegressionType";
import { PlayerRegressionZL } from "./PlayerRegressionZL";

/** A tab, and whether something waits on its page. */
interface PageTab {
  /**
   * The first row of the page's type; its `index` gives the tab its place.
   */
  readonly tpl: ReturningRow;
  /**
   * `showDots` changes it in place, so that the tabs needn't be rebuilt.
   */
  dot: boolean;
}

/** So many pages there are: a message that names fewer only tells about these. */
const PAGES = 5;

/** Welcomes players who come back after a while, with a tab for each page that runs for them. */
export class PlayerRegressionAct extends ManagerBase<huiguizhuUI> {
  /**
   * It stands above the fields that make pages, because a page registers here when it is made.
   */
  private readonly _pages = new Map<number, PlayerRegressionActImpl>();
  /** The pages that run, and whether something waits there. */
  private readonly _dots = new Map<number, boolean>();
  /** The page that is open. */
  private _man?: PlayerRegressionActImpl;

  readonly PlayerRegressionHy = create(PlayerRegreHY, PlayerRegressionType.HUOYUE, this);
  /**
   * It has a field because `updataInfo` reads the dot of the pass from it.
   */
  readonly PlayerRegreZL = create(PlayerRegressionZL, PlayerRegressionType.ZL, this);

  protected override readonly hears = hearing({
    [ActivityCmd.MSG_PLAYERREGRESSION]: state => this.updataInfo(state),
    [DAY_CHANGED]: () => this.closeMe(),
  });

  constructor() {
    super(huiguizhuUI);
  }

  get BtnId(): number {
    return BtnID.PLAYERREGRESSION;
  }

  get RdType(): number {
    return RDType.PLAYERREGRESSION;
  }

  /** Its screen, once that is there. */
  get UI(): huiguizhuUI | undefined {
    return this._ui;
  }

  /** The list of its tabs. */
  get ActList(): List | undefined {
    return this._ui?.listTab;
  }

  /** Where its pages open. */
  get boxContent(): Container {
    return this._ui.boxContent;
  }

  override initManager(): void {
    this.registerTplParser("mydb_huiguihuodong_tbl", PlayerRegressionTpl);
    // These three need no field: `register` puts them into `_pages`, where `onTabSelect` finds
    // them.
    create(PlayerRegressionLogin, PlayerRegressionType.LOGIN, this);
    create(PlayerRegressionGift, PlayerRegressionType.GIFT, this);
    create(PlayerRegressionShop, PlayerRegressionType.SHOP, this);
  }

  /** Pages call this when they are made. */
  register(type: number, page: PlayerRegressionActImpl): void {
    this._pages.set(type, page);
  }

  // ---- what runs

  private updataInfo({ reddot }: netData.stOAReturnOnline): void {
    // The running pages as text, such as "1,2,3", are compared below to see whether the tabs
    // themselves change.
    const before = [...this._dots.keys()].join();
    // A full message starts afresh, so a page that it doesn't name as open drops out. After a
    // shorter one the other pages keep their dots.
    if (reddot.length >= PAGES) this._dots.clear();
    // the pass knows by itself what waits there
    for (const { isopen, hasdot, subid } of reddot)
      if (isopen) this._dots.set(subid, subid === PlayerRegressionType.ZL ? this.PlayerRegreZL.CheckTip : hasdot !== 0);
    this.updataIcon(reddot.some(({ isopen }) => isopen));
    this.checkTip();
    // A closed window draws nothing here, since `afterOpen` builds the tabs from `_dots`.
    if (!this.isOpen) return;
    // Without any page the window closes. The same pages in the same order only need new dots;
    // otherwise the tabs are rebuilt.
    if (!this._dots.size) this.closeMe();
    else if ([...this._dots.keys()].join() === before) this.showDots();
    else this.renderTab();
  }

  private updataIcon(on: boolean): void {
    SysRef.actEntranceManager?.setBtnState(this.BtnId, on, this);
  }

  private checkTip(): void {
    RDBinder.sendTip(this, this.RdType, [...this._dots.values()].includes(true));
  }

  /** A page tells whether something waits there. */
  setSubActTip(type: number, on: boolean): void {
    // A page that doesn't run may still report. Setting its dot would add its key, and with it a
    // tab.
    if (!this._dots.has(type)) return;
    this._dots.set(type, on);
    this.checkTip();
    if (this.isOpen) this.showDots();
  }

  // ---- tabs

  override beforeOpen(): boolean {
    if (!this._dots.size) SendMsgTools.message("活动未开启");
    return this._dots.size > 0;
  }

  override initPanel(): void {
    const { listTab, imgArrowL, imgArrowR } = this._ui;
    turnByArrows(listTab, imgArrowL, imgArrowR);
    listTab.scrollBar.on("change", this, this.onScroll);
    listTab.selectHandler = index => this.onTabSelect(index);
    listTab.renderHandler = (cell, index) => this.onTabRender(cell, index);
  }

  override afterOpen(): void {
    this.renderTab();
  }

  /** The open page stays, as long as it runs. */
  private renderTab(): void {
    const { listTab } = this._ui;
    const rows = TplTable.getTbl("mydb_huiguihuodong_tbl");
    // Each type gives its first row at most, and a type without a row gives no tab.
    const tabs = [...this._dots]
      .flatMap(([type, dot]): PageTab[] =>
        rows
          .getTplUnits({ type })
          .slice(0, 1)
          .map(tpl => ({ tpl, dot })),
      )
      .sort((a, b) => a.tpl.index - b.tpl.index);
    // It is -1 if no page is open or the open one has ended, and then the first tab is chosen
    // below.
    const open = tabs.findIndex(({ tpl }) => this._man?.Type === tpl.type);
    // Without this, choosing the same number again would be no change, though another page may
    // stand there now.
    listTab.selectedIndex = -1;
    listTab.array = tabs;
    listTab.selectedIndex = Math.max(0, open);
    listTab.scrollTo(listTab.selectedIndex);
    this.onScroll();
  }

  private showDots(): void {
    const { listTab } = this._ui;
    for (const tab of listTab.array as PageTab[]) tab.dot = this._dots.get(tab.tpl.type) ?? false;
    listTab.refresh();
    this.onScroll();
  }

  /** The selected tab has another picture. */
  private onTabRender(cell: Container, index: number): void {
    const isSelected = index === this._ui.listTab.selectedIndex;
    cell.getChildByName("icon2")!.visible = isSelected;
    cell.getChildByName("icon")!.visible = !isSelected;
  }

  private onTabSelect(index: number): void {
    // -1 only clears the selection, as `renderTab` does on its way, and must leave the open page
    // alone.
    if (index < 0) return;
    const tab = this._ui.listTab.array[index] as PageTab | undefined;
    const page = tab && this._pages.get(tab.tpl.type);
    // When the tabs are rebuilt, the open page is chosen again and must not close and reopen.
    if (page === this._man) return;
    // The old page goes first, as both use the same box.
    this._man?.closeMe();
    this._man = page;
    page?.openMe();
  }

  /** Where a page has nothing, a click goes through to the ground below it. */
  override mouse_click(event: ClickEvent): void {
    if (event.target === this._ui.imgAdptBg && this._man?.isOpen) this._man.mouse_click(event);
  }

  private onScroll(): void {
    showStripHints(this._ui.listTab, this._ui, ({ dot }: PageTab) => dot);
  }

  override afterClose(): void {
    this._ui.listTab.selectedIndex = -1;
    this._man?.closeMe();
    // With no page kept, the next opening starts at the first tab.
    this._man = undefined;
  }
}

provideManager("playerRegression", PlayerRegressionAct);
