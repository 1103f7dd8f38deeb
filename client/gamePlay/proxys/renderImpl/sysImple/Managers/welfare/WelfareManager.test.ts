/*
 * Checks which tabs the welfare hub shows, where they stand and that one page at a time is open
 * behind them. Page plays a manager with two fixed tabs, Gifts an activity whose tab comes with a
 * server message, and the real code page is the third. The tests share these objects and the hub,
 * so what one of them changes, such as isOffered or the edition, has to be put back for the next.
 */
import { expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { answer, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { giveTables, tableFor } from "#test/kit/tables";
import { jihuomaduihuanUI } from "#ui/jihuomaduihuanUI";
import { shengxingyouliUI } from "#ui/shengxingyouliUI";
import { ActivityImpl, type TabPlace } from "../activity/ActivityImpl";
import { ActivityMainTpl } from "../activity/tpl/ActivityMainTpl";
import { ActivitySubTpl } from "../activity/tpl/ActivitySubTpl";
import { showOpened } from "../funcOpen/locks";
import { ManagerBase } from "../ManagerBase";
import "./ActivationCodeManager";

/** A page on two tabs, such as that of the funds. */
class Page extends ManagerBase<jihuomaduihuanUI> {
  /**
   * Asked through the callback given to standOnTab, so a test can change it after the tabs were
   * set up.
   */
  isOffered = true;
  /**
   * The hub calls this for tags that begin with "fund", to tell the page which of its tabs was
   * chosen.
   */
  readonly openTag = vi.fn();

  constructor() {
    super(jihuomaduihuanUI, "page", "", false);
  }
  override initManager(): void {
    for (const tag of ["fund0", "fund1"])
      this.standOnTab(SysRef.welfareManager, "tabWelfare", tag, "boxFund", () => this.isOffered);
  }
}

/** The panel of an activity of the hub's own family. */
class Gifts extends ActivityImpl<shengxingyouliUI> {
  constructor(...place: TabPlace) {
    super(shengxingyouliUI, "gifts", "", false, place);
  }
}

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const activity = { mainID: 1001, type: 1, subType: 1, name: "等级礼包", btnRes: "tab_1001.png", picRes: "bg_1001.png" };
giveTables(
  tableFor("mydb_huodongzhu_tbl_utf8", ActivityMainTpl, activity),
  tableFor("mydb_huodongzi_tbl", ActivitySubTpl),
);
tell("baseLoadingOk");
const funds = create(Page);
standIn({ fundManager: funds });
/**
 * The two ones match type and subType of the activity above, which ties this panel to that row.
 */
const gifts = create(Gifts, 1, 1, SysRef.welfareManager as never);

const hub = () => screenOf(SysRef.welfareManager);
const shown = () => hub().tabWelfare.items.flatMap(({ visible, tag }) => (visible ? [tag] : []));

test("the tabs are those whose pages are offered, and the first one is open", () => {
  open(SysRef.welfareManager);
  expect([shown(), funds.isOpen]).toEqual([["fund0", "fund1", "code"], true]);
  expect(funds.openTag).toHaveBeenLastCalledWith("fund0");
  tap(hub().btnFund1);
  // Both tabs belong to one page, so it stays open and just hears the other tag.
  expect([funds.isOpen, funds.openTag.mock.lastCall]).toEqual([true, ["fund1"]]);
  tap(hub().btnCode);
  expect([funds.isOpen, SysRef.activationCodeManager.isOpen]).toEqual([false, true]);
  SysRef.welfareManager.closeMe();
  expect(SysRef.activationCodeManager.isOpen).toBe(false);

  funds.isOffered = false;
  // The tag asked for is not among the visible tabs, so afterOpen falls back to the first one that
  // shows, "code".
  SysRef.welfareManager.openTag("fund0");
  expect([shown(), SysRef.activationCodeManager.isOpen]).toEqual([["code"], true]);
  funds.isOffered = true;
  SysRef.welfareManager.closeMe();
});

test("an arrow at the end of the strip brings the tabs that are out of sight there", () => {
  open(SysRef.welfareManager);
  const { tabWelfare, pTab, imgLeft, imgRight } = hub();
  // Showing every tab makes the strip wider than its panel, which the arrows need; the positions
  // and the scroll range must be worked out again afterwards.
  for (const tab of tabWelfare.items) tab.visible = true;
  tabWelfare.placeItems();
  pTab.refresh();
  pass(1000);
  expect([imgLeft.visible, imgRight.visible]).toEqual([false, true]);
  tap(imgRight);
  pass(500);
  // One tap moves the strip by a whole width of the panel.
  expect([pTab.scrollBar.value, imgLeft.visible]).toEqual([pTab.width, true]);
  tap(imgLeft);
  pass(500);
  expect(pTab.scrollBar.value).toBe(0);
  SysRef.welfareManager.closeMe();
});

test("activities stand behind the fixed tabs, and only one page is open", () => {
  // nothing that was asked before is still answered
  tell(SERVER_READY);
  open(SysRef.welfareManager);
  answer("28.20", { mainid: 1, infos: [{ subid: 1001, isopen: 1, hasdot: 0 }] });
  const { listTab, tabWelfare } = hub();
  // The activity's tab has come, but a fixed tab is already selected, so firstTab gives -1 and the
  // activity stays closed.
  expect([funds.isOpen, gifts.isOpen, listTab.x > tabWelfare.width]).toEqual([true, false, true]);
  tap(listTab.cells[0]);
  expect([funds.isOpen, gifts.isOpen, tabWelfare.selectedIndex]).toEqual([false, true, -1]);
  tap(hub().btnCode);
  expect([gifts.isOpen, listTab.selectedIndex]).toEqual([false, -1]);
  SysRef.welfareManager.closeMe();
  SysRef.welfareManager.openByType(1, 1);
  // While an activity is asked for, afterOpen selects no fixed tab; the page opens once this
  // answer brings the activity's tab.
  answer("28.20", { mainid: 1, infos: [{ subid: 1001, isopen: 1, hasdot: 0 }] });
  pass(500);
  expect([gifts.isOpen, funds.isOpen]).toEqual([true, false]);
});

test("activities make room for a tab that comes while the player is there, and the strip reaches them all", () => {
  // The test before leaves the hub open, and a fresh opening is needed for the tabs to be listed
  // without the funds.
  SysRef.welfareManager.closeMe();
  funds.isOffered = false;
  open(SysRef.welfareManager);
  answer("28.20", { mainid: 1, infos: [{ subid: 1001, isopen: 1, hasdot: 0 }] });
  funds.isOffered = true;
  // Makes the hub list its fixed tabs again while open; the same step moves the activities behind
  // the wider strip.
  showOpened();
  const { listTab, tabWelfare, pTab } = hub();
  expect([shown(), listTab.x > tabWelfare.width]).toEqual([["fund0", "fund1", "code"], true]);
  const { width } = pTab;
  pTab.width = 200;
  // The range ends where the right edge of the last activity meets the right edge of the panel,
  // here 200 wide.
  expect(pTab.scrollBar.max).toBe(listTab.x + listTab.width - 200);
  pTab.width = width;
  SysRef.welfareManager.closeMe();
});

test("the reduced edition only keeps the sign-in, and a page leads to its own tab", () => {
  SysRef.activationCodeManager.openMe();
  expect(hub().tabWelfare.selection?.tag).toBe("code");
  SysRef.welfareManager.closeMe();
  LoginInfo.varsiontype = "1";
  open(SysRef.welfareManager);
  // The reduced edition wants the tag "sign" alone, and no page in this test stands on it.
  expect(shown()).toEqual([]);
  LoginInfo.varsiontype = "0";
});
