import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { provideManager, SysRef } from "#sys/SysRef";
import { fuliUI } from "#ui/fuliUI";
import { ActFrameManager } from "../activity/ActFrameManager";
import { ActivityCmd } from "../activity/cmd/ActivityCmd";
import type { TabEntry } from "../activity/listTabs";
import { followFunctions } from "../funcOpen/locks";
import { BtnID } from "../funEntrance/BtnID";
import { entranceLevel } from "../funEntrance/entranceLevel";
import { watchTabs } from "../Others/hubTabs";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";

/** Between the tabs of the strip. */
const GAP = 5;

/**
 * The hub of all that players get again and again. Its fixed tabs go by their tags and are the pages of other managers
 * (`standOnTab`); behind them stand the activities of its own family.
 */
export class WelfareManager extends ActFrameManager<fuliUI> {
  /** The fixed tab with which it opens next: its tag, or its place among those that show. */
  private _tag = "";
  private _openID = 0;

  constructor() {
    super(fuliUI, "fuli", "fuli.json");
  }

  override get MainID(): readonly number[] {
    return [1];
  }
  override get ButtonID(): number {
    return BtnID.WELFARE;
  }
  override get RdType(): number {
    return RDType.WELFARE;
  }
  override get ActList(): List | undefined {
    return this._ui?.listTab;
  }
  override get boxContent(): Container | undefined {
    return this._ui?.boxAct;
  }

  /** The welfare stays open whatever is blocked; its lists leave that out. */
  override getNoticeList(): string[] {
    return super.getNoticeList().filter(name => name !== ActivityCmd.MSG_BLOCK);
  }

  // ---- opening

  /** Opens it with the tab of a tag. */
  openTag(tag: string): void {
    this._tag = tag;
    this.openMe();
  }

  /** A page has turned to what another fixed tab shows. */
  lightTag(tag: string): void {
    const { tabWelfare } = this._ui;
    const tab = tabWelfare.items.find(({ visible, tag: its }) => visible && its === tag);
    if (tab) tabWelfare.selection = tab;
  }

  /** Opens it with the tab at a place. */
  openID(index: number): void {
    this._openID = index;
    this.openMe();
  }

  override beforeOpen(): boolean {
    const level = entranceLevel(BtnID.WELFARE);
    if (MyLogicData.getLevel() >= level) return true;
    SendMsgTools.message(`福利${level}级开启`);
    return false;
  }

  override initPanel(): void {
    const { tabWelfare, imgTipSign, imgResRecovery, imgTipMonth, imgTipMonCard, imgTipFund0, imgTipFund1 } = this._ui;
    const { imgTipIndulgence, imageLuxury, imgTipDay, imgTipWeek, imgTipMon, imgTipLeap } = this._ui;
    RDBinder.bindRD(imgTipSign, RDType.SIGN_IN);
    RDBinder.bindRD(imgResRecovery, RDType.RESRECOVERY);
    RDBinder.bindRD(imgTipMonth, RDType.MONTH_CARD);
    RDBinder.bindRD(imgTipMonCard, RDType.MON_CARD);
    RDBinder.bindRD(imgTipFund0, RDType.FUND + 1);
    RDBinder.bindRD(imgTipFund1, RDType.FUND + 2);
    RDBinder.bindRD(imgTipIndulgence, RDType.SALE_FUND);
    RDBinder.bindRD(imageLuxury, RDType.SUPER_FUND);
    RDBinder.bindRD(imgTipDay, RDType.LIMIT_SHOP_DAY);
    RDBinder.bindRD(imgTipWeek, RDType.LIMIT_SHOP_WEEK);
    RDBinder.bindRD(imgTipMon, RDType.LIMIT_SHOP_MON);
    RDBinder.bindRD(imgTipLeap, RDType.WEAL_LEAP);
    tabWelfare.checkWithTag = true;
    tabWelfare.selectHandler = () => this.fixedTabChosen();
    watchTabs(this._ui, tabWelfare);
  }

  override afterOpen(): void {
    super.afterOpen();
    const { tabWelfare, listTab, pTab } = this._ui;
    const isWanted = (index: number): boolean => !LoginInfo.isReduced || tabWelfare.items[index].tag === "sign";
    followFunctions(tabWelfare, () => {
      tabWelfare.listPages(isWanted);
      this.placeActivities(listTab.array.length);
    });
    const tabs = tabWelfare.items.filter(({ visible }) => visible);
    const tab = tabs.find(({ tag }) => tag === this._tag) ?? tabs[this._openID] ?? tabs[0];
    this._tag = "";
    this._openID = 0;
    // whoever asked for an activity waits for its tab
    if (!tab || this._preOpen) return;
    tabWelfare.selection = tab;
    pTab.scrollTo(tab.x + tab.width - pTab.width);
  }

  override afterClose(): void {
    super.afterClose();
    this._ui.tabWelfare.selectedIndex = -1;
  }

  // ---- tabs

  /** Some managers have several tabs, and hear which. */
  private fixedTabChosen(): void {
    const tag = this._ui.tabWelfare.selection?.tag as string | undefined;
    if (!tag) return;
    this._ui.listTab.selectedIndex = -1;
    if (/^fund/.test(tag)) SysRef.fundManager?.openTag?.(tag);
    if (["oneday", "week", "limitmonth"].includes(tag)) SysRef.limitShopManager?.openByTag(tag);
  }

  protected override showTabs(list: List, entries: readonly TabEntry[]): void {
    this.placeActivities(entries.length);
    super.showTabs(list, entries);
  }

  /** The activities stand right behind the fixed tabs that show. */
  private placeActivities(count: number): void {
    const { tabWelfare, listTab } = this._ui;
    listTab.x = count ? tabWelfare.width + GAP : 0;
    listTab.width = count * (tabWelfare.height + GAP);
  }

  /** A fixed tab goes before. */
  protected override firstTab(): number {
    return this._ui.tabWelfare.selectedIndex < 0 ? 0 : -1;
  }

  protected override onTabSelect(index: number): void {
    if (index >= 0) this._ui.tabWelfare.selectedIndex = -1;
    super.onTabSelect(index);
  }
}

provideManager("welfareManager", WelfareManager);
