/*
 * Plays the stay of a returned player from the welcome to the end of the pass, with the screens of
 * the client on one side and a joined server on the other. Most tests let the player come back,
 * open a page by its tab, tap its buttons, and then compare the screen with what the server holds.
 * Payments are only ordered by the client here, so the tests complete them with `server.buy`. Time
 * moves only by `pass`, which therefore stands before anything that has to open, arrive or end.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { List } from "#engine/controls/List";
import type { Scene } from "#engine/scene/Scene";
import { WealthType } from "#server/feature";
import { activities } from "#server/features/activities/activities";
import { packs } from "#server/features/activities/packs";
import { returning } from "#server/features/activities/returning/returning";
import { mail } from "#server/features/mail";
import { allPasses } from "#server/features/passes";
import { role } from "#server/features/role";
import { targets } from "#server/features/targets";
import { timedPassTasks } from "#server/features/timedPasses";
import { mailbox } from "#server/world/letters";
import { roleRecord } from "#server/world/roleRecord";
import { SysRef } from "#sys/SysRef";
import { answer, ask, day, pass, screenOf, standIn, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { BtnID } from "../../funEntrance/BtnID";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import type { ManagerBase } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { EconomySrv } from "../../Server/EconomySrv";
import type { PlayerRegressionActImpl } from "./PlayerRegressionActImpl";
import "./PlayerRegressionAct";

const PAID_DAY = 2314101;
const PACK = 2314121;
const [SMALL, SECOND] = [2314141, 2314142];

/**
 * It stands in for the home screen and only records which buttons are switched on or off.
 */
const setBtnState = vi.fn();
startScreens();
standIn({ actEntranceManager: { setBtnState, hideByCmder() {} } });
const server = joinWorld(role, mail, activities, packs, allPasses, timedPassTasks, targets, returning);
tell("baseLoadingOk");
// Level 20 is enough for a welcome, while level 14 isn't, as the first test shows.
server.change(player => player.wallet.set(WealthType.LEVEL, 20));
/**
 * The order goes no further than this, so a tap on a price can be checked without a payment.
 */
const order = vi.spyOn(EconomySrv, "rechargeGoods").mockReturnValue(true);
beforeEach(() => {
  // This forgets the calls but keeps the behaviour, so `rechargeGoods` goes on returning true.
  setBtnState.mockClear();
  order.mockClear();
});

/** Whether its button is on the home screen. */
const hasEntrance = () =>
  setBtnState.mock.calls.findLast(([button]) => button === BtnID.PLAYERREGRESSION)?.[1] ?? false;
const hub = () => SysRef.playerRegression;
const ui = () => screenOf(hub());
/** The player was last there so many days before tomorrow, when he comes again. */
function comeBack(away = 10): void {
  // The last day is moved back first, because the new day is when the server looks at how long he
  // was away.
  server.change(player => (roleRecord.of(player).lastDay -= away));
  pass(day);
}
/** Opens the tab in this place, and gives the screen of its page. */
function page<UI extends Scene>(index: number): UI {
  // The hub may be open already, so one test can go from page to page.
  if (!hub().isOpen) hub().openMe();
  // The choice runs `onTabSelect`, which closes the old page and opens the new one.
  ui().listTab.selectedIndex = index;
  // The page needs this half second to open and to get its first answer, without which it has
  // drawn nothing.
  pass(500);
  // `_man` is private to the hub, so it is read by its name.
  const open = Reflect.get(hub(), "_man") as PlayerRegressionActImpl;
  return screenOf(open as unknown as ManagerBase<UI>);
}
const closeGains = () => {
  ItemGetPanel.getMe().closeMe();
  pass(500);
};
/**
 * The places are those of the sorted tabs, not the types of the pages: `dots()[2]` is the third
 * tab.
 */
const dots = () => (ui().listTab.array as { dot: boolean }[]).map(({ dot }) => dot);
const count = (item: number) => server.player.bag.count(item);

test("who was away for a week is welcomed for a fortnight, and not again soon", () => {
  // Six days away are too few, and level 14 is too low even after ten; seven days at level 20 are
  // enough. The case that opens comes last, since the lines after the loop need the pages to run.
  for (const [away, level, isOpen] of [
    [6, 20, false],
    [10, 14, false],
    [7, 20, true],
  ] as const) {
    server.change(player => player.wallet.set(WealthType.LEVEL, level));
    comeBack(away);
    expect([hasEntrance(), RDBinder.tipType(RDType.PLAYERREGRESSION)]).toEqual([isOpen, isOpen]);
  }
  hub().openMe();
  pass(500);
  expect([ui().listTab.array.length, ui().listTab.selectedIndex]).toEqual([5, 0]);
  // After the fourteen days the hub closes by itself, and both its button and its dot go.
  pass(14 * day);
  expect([hub().isOpen, hasEntrance(), RDBinder.tipType(RDType.PLAYERREGRESSION)]).toEqual([false, false, false]);
  // Ten days away would be enough, but the last welcome is too recent.
  comeBack();
  expect(hasEntrance()).toBe(false);
  pass(15 * day);
  comeBack();
  expect(hasEntrance()).toBe(true);
});

test("a page asks how he stands when a claim or a payment doesn't tell it, and a tab that no table has isn't shown", () => {
  // Six pages are said to run, but one of them has no row in the table, so `renderTab` makes five
  // tabs.
  answer("28.129", { reddot: [1, 2, 3, 4, 5, 6].map(subid => ({ subid, isopen: 1 })) });
  page(0);
  expect(ui().listTab.array).toHaveLength(5);
  // What the change itself sends is thrown away by the first `takeRequests`. Only what the page
  // asks in the 1.5 seconds after it is returned, so the claim "28.131" isn't in the result.
  const asksAfter = (change: () => void) => {
    change();
    takeRequests();
    pass(1500);
    return takeRequests();
  };
  // The payment brings no news of this page, so it asks for its own state.
  expect(asksAfter(() => tell("updateChargeData", {}, true))).toEqual([["28.130", { type: 1 }]]);
  // it is refused
  expect(asksAfter(() => ask("28.131", { index: 1, type: 1 }))).toEqual([["28.130", { type: 1 }]]);
});

test("each day brings a gift, and one that is bought", () => {
  comeBack();
  const { btnDone, tabType, listDays, imgTip0, imgTip1 } = page<import("#ui/hefuzi2UI").hefuzi2UI>(0);
  const calls = count(702020);
  // The second tap must not bring the gift again: the count rises by 5 once.
  tap(btnDone, btnDone);
  expect([count(702020) - calls, imgTip0.visible, imgTip1.visible]).toEqual([5, false, true]);
  closeGains();
  // the next one stands there until tomorrow
  expect(listDays.selectedIndex).toBe(1);
  expect([btnDone.label, btnDone.disabled]).toEqual(["领取", true]);
  // Looking at the gifts for sale puts out their dot, and with it that of the whole tab.
  tabType.selectedIndex = 1;
  pass(500);
  expect([btnDone.label, imgTip1.visible, dots()[0]]).toEqual(["6元", false, false]);
  tap(btnDone);
  expect(order).toHaveBeenCalledWith(PAID_DAY);
  // The mocked order pays nothing, so the purchase is made on the server; a second one on the same
  // day is refused.
  server.buy(PAID_DAY);
  expect(() => server.buy(PAID_DAY)).toThrow();
  // that of tomorrow can't be bought today
  expect(() => server.buy(PAID_DAY + 1)).toThrow();
  closeGains();
  // The list has moved on to the next day, so the first is chosen again to see that it is marked
  // as bought.
  listDays.selectedIndex = 0;
  expect([btnDone.label, btnDone.disabled]).toEqual(["已购买", true]);
});

test("the pack is sold once, and packs of the shop so often as they say", () => {
  comeBack();
  const { btnBuy } = page<import("#ui/huodongzi18UI").huodongzi18UI>(1);
  tap(btnBuy);
  expect(order).toHaveBeenCalledWith(PACK);
  // The answer that follows must show the pack as sold, with the button disabled.
  server.buy(PACK);
  closeGains();
  expect([btnBuy.label, btnBuy.disabled]).toEqual(["已售完", true]);

  const { listRwds } = page<import("#ui/huodongzi1UI").huodongzi1UI>(3);
  // Each entry is a pack and how often it was bought, in the order of the shelf.
  const shelf = () =>
    (listRwds.array as { tpl: { id: number }; times: number }[]).map(({ tpl, times }) => [tpl.id, times]);
  expect(shelf()[0]).toEqual([SMALL, 0]);
  // Three purchases use up this pack, so it moves from the first place to the last and the second
  // pack moves up. A fourth is refused.
  for (let time = 0; time < 3; time++) server.buy(SMALL);
  closeGains();
  expect([shelf()[0], shelf().at(-1)]).toEqual([
    [SECOND, 0],
    [SMALL, 3],
  ]);
  expect(() => server.buy(SMALL)).toThrow();
});

test("chests open for activity points; one that is closed shows what is in it", () => {
  comeBack();
  // a target of the day is worth 10
  ask("9.11", { theindex: 1 });
  closeGains();
  // With the 10 points of the target these make 250, which is enough for the first chest but not
  // for the second.
  server.change(player => player.did("activityPoints", 240));
  const { listRwd, labProRwd, labMax, imgPreview } = page<import("#ui/huodongzi19UI").huodongzi19UI>(2);
  expect([labProRwd.text, labMax.text, dots()[2]]).toEqual(["250", "/1000", true]);
  const chest = (index: number) => listRwd.getCell(index)!.getChildByName("btnBox") as ScaleButton;
  const calls = count(702020);
  // This chest is due, so the tap claims it and no preview opens. No other chest is due, so the
  // dot goes too.
  tap(chest(0));
  closeGains();
  expect([count(702020) - calls, dots()[2], imgPreview.visible]).toEqual([3, false, false]);
  // The count stays at 3, as this chest only shows what is in it.
  tap(chest(1));
  expect([count(702020) - calls, imgPreview.visible]).toEqual([3, true]);
  // The ground belongs to the hub, which passes the click on to the open page.
  tap(ui().imgAdptBg);
  expect(imgPreview.visible).toBe(false);
});

test("tasks bring points of a pass that runs for him alone; what waits at its end comes by mail", () => {
  comeBack();
  const points = () => server.player.wallet.get(WealthType.PLAYER_ZL);
  // What he does here finishes tasks worth 50 points. Nobody taps a button for them, because the
  // client claims them by itself.
  server.change(player => {
    player.did("idleClaimed", 2);
    player.did("targetClaimed", 5);
  });
  pass(500);
  expect([points(), RDBinder.tipType(RDType.PLAYERREGRESSION_ZL)]).toEqual([50, false]);

  // Each question is answered with yes at once, so a tap on the button buys without a dialog.
  vi.spyOn(MessageBox, "showMsg").mockImplementation((_text, confirm) => confirm?.(true) as never);
  server.give("701002_150");
  const ingots = server.player.wallet.get(WealthType.YB);
  const { btnBuyPoints, listRwd, tabContentType, listTask } = page<import("#ui/huiguizi1UI").huiguizi1UI>(4);
  tap(btnBuyPoints);
  closeGains();
  // One purchase costs 100 ingots and brings 100 points: 50 become 150, and a reward now waits.
  expect([points(), server.player.wallet.get(WealthType.YB), dots()[4]]).toEqual([150, ingots - 100, true]);
  tap(btnBuyPoints);
  // The second purchase needs another 100, so it succeeds only if he had at least 200 before the
  // first; otherwise the page refuses it and the points stay at 150.
  expect(points()).toBe(ingots >= 200 ? 250 : 150);
  const button = (list: List, row: number) => list.getCell(row)!.getChildByName("btnOper") as ScaleButton;
  tap(button(listRwd, 0));
  closeGains();
  expect([button(listRwd, 0).label, dots()[4]]).toEqual(["继续领取", false]);
  tabContentType.selectedIndex = 1;
  pass(100);
  expect([listTask.array.length, button(listTask, 3).label]).toEqual([4, "已领取"]);
  server.give("701043_50");
  server.buy(23143);
  // The pass ends with rewards left unclaimed: its points fall to 0, and a letter brings what he
  // had earned.
  pass(14 * day);
  expect(points()).toBe(0);
  expect(mailbox.of(server.player).letters.some(({ title }) => title === "战令奖励补发")).toBe(true);
});

test("what isn't there, isn't reached or is for sale can't be claimed", () => {
  // Within this test it hides the `answer` of the kit. It sends a claim for another player and
  // gives the error code of the reply.
  const answer = (index: number, type: number) => {
    const stranger = server.join("晚霞");
    // What came with joining is taken away first, so that the reply is found among new messages
    // only.
    stranger.hear();
    stranger.ask("28.131", { index, type });
    return (stranger.hear().find(([id]) => id === "28.131")![1] as netData.stOAReturnGetPrize).errcode;
  };
  // This player hasn't returned from anywhere, so even the first gift is refused, with 2.
  expect(answer(1, 1)).toBe(2);
  const stranger = server.join("晚霞").player;
  server.world.change(() => {
    stranger.wallet.set(WealthType.LEVEL, 20);
    stranger.did("returned", 9);
    stranger.did("dayPlayed");
  });
  // The order matters, because all the calls act on the same player: the claim (1, 1) succeeds
  // with 0, and the same claim right after it gets 1.
  expect([answer(2, 1), answer(8, 1), answer(1, 3), answer(99, 1), answer(51, 5), answer(1, 1), answer(1, 1)]).toEqual([
    1, 3, 3, 3, 1, 0, 1,
  ]);
});
