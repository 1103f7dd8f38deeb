/*
 * Plays through both recharge windows against the server's own features, with the clock moved by
 * hand. The first test follows one luxury tier through its three days, the second the window that
 * opens by itself, the third the tiers of single days and their change. Each buys or levels up on
 * the server's side, then checks what the screen shows and how many tokens the bag holds.
 */
import { expect, test, vi } from "vitest";
import type { Button } from "#engine/controls/Button";
import { WealthType } from "#server/feature";
import { recharge } from "#server/features/recharge";
import { role } from "#server/features/role";
import { firstCharges } from "#server/features/welfare/firstCharges";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { BtnID } from "../funEntrance/BtnID";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../recharge/ReChargeManager";
import "./DayFChargeManager";
import "./LuxFChargeManager";

const TOKEN = 702_020;

startScreens();
const setBtnState = vi.fn();
const shop = { openMe: vi.fn() };
// The entrance only records its calls, for `isOffered` to read, and the shop only shows that the
// recharge button led there.
standIn({ actEntranceManager: { setBtnState, hideByCmder() {} }, choiceNessManager: shop });
const server = joinWorld(role, recharge, firstCharges);
// The luxury tiers are built on the first notice and the day's tiers on the second, so both are
// needed before a window is opened.
tell("baseLoadingOk");
tell("funcConditionInited", undefined, true);

const tokens = () => server.player.bag.count(TOKEN);
/**
 * The last call for a button tells its present state; undefined means that it was never set.
 */
const isOffered = (button: number) => setBtnState.mock.calls.findLast(([id]) => id === button)?.[1];
function closeGains(): void {
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
}
/**
 * A claim brings up the panel of gained items, which is closed before the next step.
 */
function press(button: Button): void {
  tap(button, button);
  closeGains();
}

test("who has recharged for a tier gets something on each of three days", () => {
  const { btnGet, btnCharge, labYB, listTab } = open(SysRef.luxFChargeMan);
  expect([btnGet.visible, labYB.text, listTab.selectedIndex]).toEqual([false, "0/6元", 0]);
  tap(btnCharge);
  expect([shop.openMe.mock.calls.length, SysRef.luxFChargeMan.isOpen]).toEqual([1, false]);

  server.buy(1);
  closeGains();
  open(SysRef.luxFChargeMan);
  expect([btnGet.label, RDBinder.tipType(RDType.LUX_CHARGE)]).toEqual(["领取", true]);
  press(btnGet);
  expect([tokens(), btnGet.label, btnGet.disabled]).toEqual([5, "已领取", true]);
  // Two more login days now wait. One press claims one day, so it takes two to get from 5 tokens
  // to 5 + 2 * 5 = 15.
  pass(2 * day);
  open(SysRef.luxFChargeMan);
  press(btnGet);
  press(btnGet);
  expect([tokens(), btnGet.disabled]).toEqual([15, true]);
  // then the next tier is what matters
  SysRef.luxFChargeMan.closeMe();
  open(SysRef.luxFChargeMan);
  // The finished first tier gives way to the second. Its 98 aren't reached, yet the entrance stays
  // as there is still something to win.
  expect([listTab.selectedIndex, labYB.text, isOffered(BtnID.LUX_CHARGE)]).toEqual([1, "6/98元", true]);
});

test("it opens by itself when the player has reached its level, once nothing else is open", () => {
  const reach = (level: number) => {
    server.change(player => player.wallet.set(WealthType.LEVEL, level));
    pass(2000);
  };
  reach(12);
  expect(SysRef.luxFChargeMan.isOpen).toBe(false);
  open(SysRef.dayFChargeMan);
  // The level is crossed while another window is open, so the opening is put off until `checkOpen`
  // is called.
  reach(13);
  expect(SysRef.luxFChargeMan.isOpen).toBe(false);
  SysRef.dayFChargeMan.closeMe();
  SysRef.luxFChargeMan.checkOpen();
  pass(2000);
  expect(SysRef.luxFChargeMan.isOpen).toBe(true);
  SysRef.luxFChargeMan.closeMe();
  // The level was passed before, so a further one opens nothing.
  reach(14);
  expect(SysRef.luxFChargeMan.isOpen).toBe(false);
});

test("each day has tiers of its own for what is recharged then", () => {
  const { btnGet, labYB, tabFCType } = open(SysRef.dayFChargeMan);
  expect([btnGet.visible, labYB.text]).toEqual([false, "60"]);
  server.buy(2);
  closeGains();
  expect([btnGet.visible, RDBinder.tipType(RDType.DAY_CHARGE)]).toEqual([true, true]);
  press(btnGet);
  // The purchase reached two tiers at once: the first gives 2 tokens, and the selection moves to
  // the second.
  expect([tokens(), tabFCType.selectedIndex]).toEqual([2, 1]);
  press(btnGet);
  // The second tier adds 4 tokens; the third still lacks 380.
  expect([tokens(), tabFCType.selectedIndex, labYB.text]).toEqual([6, 2, "380"]);

  // the next day begins without anything, also on the screen
  pass(day);
  expect(SysRef.dayFChargeMan.isOpen).toBe(false);
  open(SysRef.dayFChargeMan);
  expect([tabFCType.selectedIndex, labYB.text, isOffered(BtnID.DAY_CHARGE)]).toEqual([0, "60", true]);
  server.buy(1);
  closeGains();
  press(btnGet);
  // The first tier can be claimed again on the new day: 6 + 2 = 8.
  expect(tokens()).toBe(8);

  // a server may say no more than that the day has changed
  tell("28.29");
  open(SysRef.dayFChargeMan);
  expect([tabFCType.selectedIndex, labYB.text, btnGet.visible]).toEqual([0, "60", false]);
});
