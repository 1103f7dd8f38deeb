import type { Container } from "#engine/Container";
import { TabBar } from "#engine/controls/TabBar";
import { timer } from "#engine/Timer";

/** What a tab bar asks of the managers whose screens it shows. */
export interface TabPage {
  readonly isOpen: boolean;
  /** True while its screen is being loaded, to open then. */
  readonly isOpening: boolean;
  /** The page for which this hub opens, until the hub is there. */
  readonly awaited?: TabPage;
  readonly uiLoader?: { readonly view?: Container };
  openMe(opener?: TabNav): boolean;
  closeMe(keepMaster?: boolean): void;
}

/** One tab and the manager whose screen it shows. */
export interface CoInfo {
  /** The tab bar's name, which no other bar of the program has. */
  tabName: string;
  /** The tab's index, or its tag. */
  coIndex: number | string;
  manager: TabPage;
  /** The box in the bar's screen where the manager's screen stands. */
  boxName: string;
  /** Whether the tab may be shown now. */
  check?: () => boolean;
  /** Whose screen holds the bar. */
  masterMan: TabPage;
}

/**
 * A tab bar that shows a "selectBox" on the selected tab, and the screens of the managers that joined it: its pages.
 *
 * It alone decides which page of its hub is open: that of the tab selected last, whether the player pressed the tab, the
 * hub selected it, or the page's manager was opened elsewhere. All others close, also one that is still loading. While the
 * hub is closed, the bar only remembers its tab; the page opens with the hub.
 */
export class TabNav extends TabBar {
  private static readonly _coInfoDic = new Map<string, Map<number | string, CoInfo>>();
  private static readonly _coFunManDic = new Map<TabPage, CoInfo[]>();

  /** True: tabs go by their `tag`; false: by their index. */
  checkWithTag = false;
  /** True: selecting a tab does nothing besides. */
  useSuperSelect = false;
  /** Counts the selections, so that each can tell whether another has overtaken it. */
  private _turns = 0;

  /** Makes a manager's screen the page of a tab. The manager places the screen in the box itself. */
  static addCoInfo(
    tabName: string,
    coIndex: number | string,
    manager: TabPage,
    boxName: string,
    check?: (() => boolean) | null,
    masterMan: TabPage = manager,
  ): void {
    const info: CoInfo = { tabName, coIndex, manager, boxName, check: check ?? undefined, masterMan };
    const pages = TabNav._coInfoDic.get(tabName);
    if (pages) pages.set(coIndex, info);
    else TabNav._coInfoDic.set(tabName, new Map([[coIndex, info]]));
    const own = TabNav._coFunManDic.get(manager);
    if (own) own.push(info);
    else TabNav._coFunManDic.set(manager, [info]);
  }

  // ---- what managers tell

  /** Turns to the page of a manager that opens, wherever that was asked for; the bar that asked does so itself. */
  static checkTabIndex(manager: TabPage, opener?: TabNav): void {
    for (const info of TabNav._coFunManDic.get(manager) ?? []) {
      const bar = barOf(info);
      if (!bar || bar === opener) continue;
      // a window with several boxes stays at the one that it shows
      const page = bar.page?.manager === manager ? bar.page : info;
      bar.turnTo(bar.getCoInfoIndex(page.coIndex), page);
    }
  }

  /** Whether a page has to give way: while a hub opens for one of its pages, what it would show by itself doesn't count. */
  static givesWay(manager: TabPage): boolean {
    const pages = TabNav._coFunManDic.get(manager) ?? [];
    return pages.some(({ tabName, masterMan: { awaited } }) => {
      return awaited && TabNav._coFunManDic.get(awaited)?.some(other => other.tabName === tabName);
    });
  }

  /** Opens what the bars of a hub have selected; called when the hub has opened. */
  static openPages(hub: TabPage): void {
    for (const pages of TabNav._coInfoDic.values()) {
      const [first] = pages.values();
      const bar = first.masterMan === hub ? barOf(first) : undefined;
      if (bar?.page) bar.selectByTag(bar.page.coIndex);
    }
  }

  /** Whether a tab has a page that may be shown now. */
  static isOffered(tabName: string, key: number | string): boolean {
    const page = TabNav._coInfoDic.get(tabName)?.get(key);
    return page !== undefined && page.check?.call(page.manager) !== false;
  }

  /**
   * Shows only the tabs whose pages may be shown now; those of features that are still to come lead nowhere. The hub may
   * want less.
   */
  listPages(isWanted: (index: number) => boolean = () => true): void {
    for (const [index, tab] of this.items.entries())
      tab.visible = TabNav.isOffered(this.name, this.keyOf(index)) && isWanted(index);
    this.placeItems();
    this.width = undefined;
  }

  // ---- selection

  /** The page of the selected tab. */
  private get page(): CoInfo | undefined {
    return this.getCoInfoByIndex(this.selectedIndex);
  }

  selectByTag(key: number | string): void {
    this.selectedIndex = this.getCoInfoIndex(key);
  }

  /** The index of the tab with this tag or index; -1 when there is none. */
  getCoInfoIndex(key: number | string): number {
    return this.checkWithTag ? this.items.findIndex(item => item.tag === key) : Number(key);
  }

  getCoInfoByIndex(index: number): CoInfo | undefined {
    return TabNav._coInfoDic.get(this.name)?.get(this.keyOf(index));
  }

  private keyOf(index: number): number | string {
    return this.checkWithTag ? (this.items[index]?.tag as number | string) : index;
  }

  override get selectedIndex(): number {
    return super.selectedIndex;
  }
  override set selectedIndex(index: number) {
    const page = this.getCoInfoByIndex(index);
    if (this.useSuperSelect) super.selectedIndex = index;
    else if (this.mayTurnTo(index, page)) this.turnTo(index, page);
  }

  private mayTurnTo(index: number, page?: CoInfo): boolean {
    if (index === this.selectedIndex && !(page && isMissing(page))) return false;
    if (!page?.masterMan.isOpen) return true;
    return !TabNav.givesWay(page.manager) && page.check?.call(page.manager) !== false;
  }

  private turnTo(index: number, page?: CoInfo): void {
    const before = this.selectedIndex;
    const turn = ++this._turns;
    super.selectedIndex = index;
    // a listener may have gone on to another tab, and so may the page
    if (turn !== this._turns) return;
    const isThere = !page || !isMissing(page) || page.manager.openMe(this);
    if (turn !== this._turns) return;
    if (isThere) this.leaveOthers(page);
    else super.selectedIndex = before;
  }

  /** Shows the page's box alone, and closes the other pages. */
  private leaveOthers(page?: CoInfo): void {
    for (const { manager, masterMan, boxName } of TabNav._coInfoDic.get(this.name)?.values() ?? []) {
      const box = page && partOf(page.masterMan, boxName);
      if (box) box.visible = boxName === page.boxName;
      if (manager === masterMan || manager === page?.manager) continue;
      if (manager.isOpen || manager.isOpening) manager.closeMe(true);
    }
  }

  override setSelect(index: number, selected: boolean): void {
    super.setSelect(index, selected);
    timer.callLater(this, this.showMarks);
  }

  private showMarks(): void {
    for (const [index, item] of this.items.entries()) {
      const mark = item.getChildByName("selectBox");
      if (mark) mark.visible = index === this.selectedIndex;
    }
  }
}

/** A named part of a manager's screen. */
function partOf({ uiLoader }: TabPage, name: string): Container | undefined {
  return uiLoader?.view && Reflect.get(uiLoader.view, name);
}

function barOf({ masterMan, tabName }: CoInfo): TabNav | undefined {
  const bar = partOf(masterMan, tabName);
  return bar instanceof TabNav ? bar : undefined;
}

/** Whether a hub is open without this page. A window that only has boxes is its own page. */
const isMissing = ({ manager, masterMan }: CoInfo): boolean =>
  manager !== masterMan && masterMan.isOpen && !manager.isOpen && !manager.isOpening;
