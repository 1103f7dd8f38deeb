/*
 * Plays the month funds through their screen against a test server: the card they ask for, the two
 * prices, the daily claims, the new period and the shared reminder. Purchases go straight to the
 * server, while claims are made by tapping a day or by sending the request itself. The spy on
 * `SendMsgTools.message` shows which refusal the player was told.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { mail } from "#server/features/mail";
import { monthFunds } from "#server/features/monthFunds";
import { recharge } from "#server/features/recharge";
import { role } from "#server/features/role";
import { privilegeCards } from "#server/features/welfare/privilegeCards";
import { SysRef } from "#sys/SysRef";
import { ask, day, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../../recharge/ReChargeManager";
import "./IndulgenceManager";
import "./LuxuryManager";

/**
 * Two recharge ids for the same fund: the usual price and the one of the server's first days.
 */
const [USUAL, CHEAP] = [151401, 151402];
/** The dearest ingot tier brings the cards that the funds ask for. */
const INGOTS = 6;

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, mail, recharge, privilegeCards, monthFunds);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");

const page = () => {
  SysRef.indulgenceManager.openMe();
  pass(500);
  return screenOf(SysRef.indulgenceManager);
};
const closeGains = () => {
  ItemGetPanel.getMe().closeMe();
  pass(500);
};
/** A day beside its icon, which tells what it is. */
const claim = (order: number) => ask("28.89", { type: 1, ver: 1, order });
/**
 * The index counts from 0, so `cell(1)` is day 2.
 */
const cell = (index: number): Container => page().listRwd.getCell(index)!;

test("who has the card buys a fund, for less in the server's first week, and claims each day once", () => {
  expect([page().btnBuy.disabled, page().boxGo.visible]).toEqual([true, true]);
  // Without the card the server refuses the purchase, just as the button is disabled.
  expect(() => server.buy(CHEAP)).toThrow();
  server.buy(INGOTS);
  closeGains();
  // also on the page that he looks at
  expect(screenOf(SysRef.indulgenceManager).btnBuy.disabled).toBe(false);
  pass(2 * day);
  expect([page().btnBuy.label, page().btnBuy.disabled, page().boxNormal.visible]).toEqual(["68元", false, true]);
  // The request is sent directly, because before the purchase a click on the icon tells about the
  // item instead of claiming.
  claim(1);
  expect(message).toHaveBeenLastCalledWith("未购买基金");
  server.buy(CHEAP);
  closeGains();
  expect([page().btnBuy.label, page().txtHasGet.text, page().boxNormal.visible]).toEqual(["已购买", "已领0天", false]);

  const recruits = server.player.bag.count(702020);
  // Day 2 can be claimed right after the purchase, since the days that went by before it count
  // too. The second tap must bring no second item.
  tap(cell(1), cell(1));
  closeGains();
  expect([server.player.bag.count(702020), page().txtHasGet.text]).toEqual([recruits + 1, "已领1天"]);
  // This is day 4, which hasn't come yet.
  tap(cell(3));
  expect(message).toHaveBeenLastCalledWith("未达到领取日期");
  claim(2);
  expect(message).toHaveBeenLastCalledWith("奖励已领取");
});

test("after a month it begins anew, at its usual price", () => {
  server.buy(INGOTS);
  closeGains();
  expect(() => server.buy(USUAL)).not.toThrow();
  closeGains();
  pass(30 * day);
  // The card is paid for again, as the button is live only while it runs.
  server.buy(INGOTS);
  closeGains();
  // The purchase of the last period no longer counts, so the number of claimed days is hidden.
  expect([page().btnBuy.label, page().txtHasGet.visible]).toEqual(["98元", false]);
  expect(() => server.buy(CHEAP)).toThrow();
});

test("who can't buy the funds yet is reminded of them once a day, of both together", () => {
  const dots = () => [RDType.SALE_FUND, RDType.SUPER_FUND, RDType.WELFARE].map(dot => RDBinder.tipType(dot));
  // Longer than the pause of one second after which the dots are checked.
  pass(2000);
  for (let today = 0; today < 2; today++) {
    expect(dots()).toEqual([true, true, false]);
    // Opening the page of one fund must clear the dots of both.
    page();
    expect(dots()).toEqual([false, false, false]);
    SysRef.indulgenceManager.closeMe();
    pass(day);
  }
});
