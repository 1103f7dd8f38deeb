import type { Container } from "#engine/Container";
import { TabBar } from "#engine/controls/TabBar";
import { timer } from "#engine/Timer";

/** What a tab bar asks of the managers whose screens it shows. */
export interface TabPage {
  readonly isOpen: boolean;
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

/** A tab bar that shows a "selectBox" on the selected tab, and opens the screens of the managers that joined it. */
export class TabNav extends TabBar {
  private static readonly _coInfoDic = new Map<string, Map<number | string, CoInfo>>();
  private static readonly _coFunManDic = new Map<TabPage, CoInfo[]>();

  /** True: tabs go by their `tag`; false: by their index. */
  checkWithTag = false;
  /** True: selecting a tab does nothing besides. */
  useSuperSelect = false;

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

  /** Selects the manager's tab, wherever the manager was opened; the bar that opened it has done so already. */
  static checkTabIndex(manager: TabPage, opener?: TabNav): void {
    for (const { tabName, coIndex, masterMan } of TabNav._coFunManDic.get(manager) ?? []) {
      const bar = partOf(masterMan, tabName);
      if (bar instanceof TabNav && bar !== opener) bar.selectByTag(coIndex);
    }
  }

  // ---- selection

  selectByTag(key: number | string): void {
    this.selectedIndex = this.getCoInfoIndex(key);
  }

  /** The index of the tab with this tag or index; -1 when there is none. */
  getCoInfoIndex(key: number | string): number {
    return this.checkWithTag ? this.items.findIndex(item => item.tag === key) : Number(key);
  }

  getCoInfoByIndex(index: number): CoInfo | undefined {
    const key = this.checkWithTag ? (this.items[index]?.tag as number | string) : index;
    return TabNav._coInfoDic.get(this.name)?.get(key);
  }

  override get selectedIndex(): number {
    return super.selectedIndex;
  }
  override set selectedIndex(index: number) {
    const before = this.selectedIndex;
    if (this.useSuperSelect || index === before) {
      super.selectedIndex = index;
      return;
    }
    const page = this.getCoInfoByIndex(index);
    if (page && !page.manager.isOpen && page.check?.call(page.manager) === false) return;
    super.selectedIndex = index;
    // a listener may have gone on to another tab
    if (this.selectedIndex !== index) return;
    if (page && !page.manager.isOpen && !page.manager.openMe(this)) super.selectedIndex = before;
    else this.leaveOthers(page, this.getCoInfoByIndex(before));
  }

  /** Shows the page's box alone, and closes what was open before. */
  private leaveOthers(page: CoInfo | undefined, before: CoInfo | undefined): void {
    for (const other of TabNav._coInfoDic.get(this.name)?.values() ?? []) {
      const box = page && partOf(page.masterMan, other.boxName);
      if (box) box.visible = other.boxName === page.boxName;
      const isLeft = other.manager.isOpen || other === before;
      if (isLeft && other.manager !== page?.manager) other.manager.closeMe(true);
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
