/*
 * Plays the event for draws against a test server, from the page in the hub through the shop to
 * the purchase dialog. The server is changed or asked directly, time is passed so that the
 * messages arrive, and then the screens are read. Covered are the milestones and their letters,
 * the counting of vouchers, the limits on both sides, the call at the entrance and the closing on
 * the last day.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { stDuoChouKaRet as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { summonShop } from "#server/features/activities/exchanges/summonShop";
import { role } from "#server/features/role";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { day, know, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { huodongzi11UI } from "#ui/huodongzi11UI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../limit/LimitManager";
import type { TabEntry } from "../listTabs";
import { MoreActGiftPanel } from "./MoreActGiftPanel";
import { MoreActGoodTip } from "./MoreActGoodTip";

/**
 * The item id under which the bag holds the vouchers.
 */
const VOUCHER = 702022;

startScreens();
know(MoreActGoodTip);
const server = joinWorld(role, activities, summonShop);
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");
const code = vi.spyOn(SendMsgTools, "msgByOper");

beforeEach(() => {
  // The spy lives as long as the file, so the calls of an earlier test have to be forgotten.
  code.mockClear();
  server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 60));
  startActivity(server.world, 2080);
});

/**
 * Reports draws that count for the event, and gives the news time to reach the client.
 */
const draw = (count: number): void => {
  server.change(player => player.did("draw", count, { type: 1 }));
  pass(100);
};

function openPage(): huodongzi11UI {
  SysRef.limitManager.openByType(2, 80);
  pass(1000);
  // The page that was opened last is the last child of the hub's content.
  return SysRef.limitManager.UI!.boxContent.children.at(-1) as huodongzi11UI;
}

/**
 * Looks at the first tab, so it speaks for this event as long as its tab is the first.
 */
const hasDot = (): boolean => (SysRef.limitManager.UI!.listTab.array[0] as TabEntry).dot;
/**
 * The parts of one row of the open shop, counted from 0.
 */
const goods = (place: number) =>
  partsOf<{ btnGet: Button; prog: Label; limit: Label }>(screenOf(MoreActGiftPanel.getMe()).lisgRwd.cells[place]);

test("draws bring vouchers and milestones, and open goods", () => {
  const ui = openPage();
  const prizes = () => ui.listPrevRwd.array.map(item => (item as { dwCount: number }).dwCount);
  // Before the first draw the page shows the first milestone's prizes, and nothing calls.
  expect([ui.labCurNum.text, hasDot(), prizes()]).toEqual(["0", false, [50000, 20]]);
  tap(ui.btnRwd);
  expect([goods(0).prog.text, goods(0).limit.text]).toEqual(["召唤0/10次", "限购0/5"]);
  tap(goods(0).btnGet);
  // The button of locked goods can still be pressed, and says why nothing opens.
  expect(message).toHaveBeenLastCalledWith("尚未解锁");

  // the draws are told after the details
  server.resultsFirst = true;
  // random boxes are no draws
  server.change(player => player.did("draw", 50, { type: 2072 }));
  draw(9);
  // 9 and not 59: the 50 boxes before them didn't count.
  expect([goods(0).prog.text, hasDot()]).toEqual(["召唤9/10次", false]);
  draw(1);
  // The tenth draw meets the goal of 10 and brings the vouchers to 100, so the goods open and the
  // dot appears in the same step.
  expect([goods(0).prog.text, hasDot(), server.player.bag.count(VOUCHER)]).toEqual(["已解锁", true, 100]);
  expect(mailbox.of(server.player).letters.map(({ title }) => title)).toEqual(["多多益善"]);
  // As the milestone of 10 is paid, the page moves on to the one of 30.
  expect([ui.labCurNum.text, ui.labNext.text, prizes()]).toEqual(["10", "招募30次的奖励", [2, 40]]);
  // 10 and 90 make 100 draws, which pays the last milestone; its prizes stay on the page.
  draw(90);
  expect([ui.labNext.text, prizes()]).toEqual(["奖励已全部寄出", [1, 100]]);
});

test("vouchers that came while another tab was open are counted before the server answers", () => {
  startActivity(server.world, 2070);
  const ui = openPage();
  const { listTab } = SysRef.limitManager.UI!;
  const own = listTab.selectedIndex;
  // There are two tabs, so 1 - own is the other one, whichever place this event has.
  listTab.selectedIndex = 1 - own;
  server.give(`${VOUCHER}_7`);
  pass(100);
  // From here on the answers are held back, so the page has to take the number from the bag.
  server.isLate = true;
  listTab.selectedIndex = own;
  pass(100);
  expect(ui.htmlCost.html).toContain(">7<");
});

test("goods are bought as often as vouchers and their limit allow", () => {
  draw(35);
  openPage();
  tap((SysRef.limitManager.UI!.boxContent.children.at(-1) as huodongzi11UI).btnRwd);
  tap(goods(0).btnGet);
  const dialog = screenOf(MoreActGoodTip.getMe());
  // The limit of 5 would allow more; the vouchers pay for 3.
  expect([dialog.sliderNum.max, dialog.labNum.text]).toEqual([3, "1"]);
  // From 1, two presses reach 3, and the third has no effect.
  tap(dialog.btnAdd, dialog.btnAdd, dialog.btnAdd);
  expect(dialog.labNum.text).toBe("3");
  tap(dialog.btnBuy);
  // The window with the gains lies over the shop and has to go first.
  ItemGetPanel.getMe().closeMe();
  pass(500);
  expect([code.mock.lastCall?.slice(0, 2), goods(0).limit.text]).toEqual([["28.99", codes.ER_SUCC], "限购3/5"]);
  expect(server.player.bag.count(VOUCHER)).toBe(50);

  const ask = (nindex: number, ntimes: number) => {
    SysRef.sendRpcNotice("28.99", { nindex, ntimes });
    pass(1000);
    return code.mock.lastCall?.[1];
  };
  // Three of five are bought and 50 vouchers are left. One more fails for lack of vouchers; three
  // more would make 6, and the limit is named before the vouchers; -1 and 0 are no valid counts;
  // goods 77 don't exist; and goods 5 aren't open yet.
  expect([ask(1, 1), ask(1, 3), ask(1, -1), ask(1, 0), ask(77, 1), ask(5, 1)]).toEqual([
    ...[codes.ER_ITEM, codes.ER_TIMES, codes.ER_TIMES, codes.ER_TIMES, codes.ER_EXIST, codes.ER_ENOUGH],
  ]);
  // None of the refused requests has taken a voucher.
  expect(server.player.bag.count(VOUCHER)).toBe(50);
});

test("the entrance calls while there is something to buy, also when the day's events are told anew", () => {
  const calls = () => RDBinder.tipType(RDType.LIMIT);
  openPage();
  SysRef.limitManager.closeMe();
  draw(10);
  // Starting the event anew tells its details again, which must not lose the call.
  startActivity(server.world, 2080);
  pass(100);
  expect(calls()).toBe(true);
  for (const nindex of [1, 2]) {
    server.change(player => player.bag.add(VOUCHER, 500));
    SysRef.sendRpcNotice("28.99", { nindex, ntimes: 5 });
    pass(1000);
  }
  // The two rounds add 1000 vouchers and the ten purchases spend as many, so the 100 from the
  // draws remain. The call ends although vouchers are left.
  expect([server.player.bag.count(VOUCHER), calls()]).toEqual([100, false]);
});

test("the shop closes with the last day", () => {
  draw(10);
  tap(openPage().btnRwd);
  tap(goods(0).btnGet);
  const windows = [MoreActGiftPanel.getMe(), MoreActGoodTip.getMe()];
  expect(windows.map(({ isOpen }) => isOpen)).toEqual([true, true]);
  // Both windows listen for the change of day themselves, so neither is left open over an event
  // that has ended.
  pass(7 * day);
  expect(windows.map(({ isOpen }) => isOpen)).toEqual([false, false]);
});
