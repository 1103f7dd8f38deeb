/*
 * Plays the recharge gifts through from purchase to claim, with the real manager on the client
 * side and the recharge features on the server side. Both tests share one player and one running
 * clock, so the second starts in the round that the first has left behind. The helpers read the
 * list of the open panel, where a place is a position after sorting and not a day number.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { recharge } from "#server/features/recharge";
import { role } from "#server/features/role";
import { rechargeDays } from "#server/features/welfare/rechargeDays";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../../recharge/ReChargeManager";
import "./WealLeapManager";

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, recharge, rechargeDays);
tell("baseLoadingOk");

const list = () => screenOf(SysRef.welLeapManager).listRwds;
const days = () => (list().array as { tpl: { days: number } }[]).map(({ tpl }) => tpl.days);
const button = (place: number) => list().cells[place].getChildByName("done")!;
function buy(goods = 1): void {
  server.buy(goods);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
}

test("all gifts that are reached come at once, and after the last one the next round begins", () => {
  open(SysRef.welLeapManager);
  expect(button(0).visible).toBe(false);
  buy();
  buy();
  // Two purchases on the same day count as one day, so the second gift stays out of reach.
  expect([button(0), button(1)].map(({ visible }) => visible)).toEqual([true, false]);
  pass(day);
  buy();
  open(SysRef.welLeapManager);
  tap(button(1));
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
  // The tap was on the second gift, yet days 1 and 2 are both claimed and have moved behind 3 to
  // 7.
  expect([days(), server.player.bag.count(702_020)]).toEqual([[3, 4, 5, 6, 7, 1, 2], 4]);

  // Two days are counted so far, and five more fill the round of seven.
  for (let more = 0; more < 5; more++) {
    pass(day);
    buy();
  }
  open(SysRef.welLeapManager);
  tap(button(0));
  expect(days()).toEqual([1, 2, 3, 4, 5, 6, 7]);
  pass(day);
  buy();
  open(SysRef.welLeapManager);
  expect([button(0).visible, Reflect.get(button(0), "label"), button(1).visible]).toEqual([true, "领取", false]);
});

test("whoever claims late has nothing left that calls him", () => {
  server.change(player => player.wallet.set(WealthType.LEVEL, 60));
  // The purchases outnumber the seven gifts of a round. The dot must still go out after the one
  // claim.
  for (let days = 0; days < 8; days++) {
    buy();
    pass(day);
  }
  expect(RDBinder.tipType(RDType.WEAL_LEAP)).toBe(true);
  open(SysRef.welLeapManager);
  tap(button(0));
  expect([Reflect.get(button(0), "label"), RDBinder.tipType(RDType.WEAL_LEAP)]).toEqual(["已领取", false]);
});
