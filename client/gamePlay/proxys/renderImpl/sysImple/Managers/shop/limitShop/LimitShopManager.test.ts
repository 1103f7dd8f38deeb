/*
 * Plays through the limited packs in the hub: which tabs are offered, what the packs cost, when
 * their dots show and how a purchase reveals more of them. The labels of the buttons stand for the
 * packs, in the order of the list. Payments are made with server.buy, while a tap on a priced pack
 * only records its order.
 */
import { expect, test, vi } from "vitest";
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { Container } from "#engine/Container";
import { WealthType } from "#server/feature";
import { quotaShop } from "#server/features/quotaShop";
import { role } from "#server/features/role";
import { sevenDays } from "#server/features/sevenDays";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import { EconomySrv } from "../../Server/EconomySrv";
import "./LimitShopManager";

const [SMALL, GOOD] = [16_001, 16_002];

startScreens();
// The manager reports its state to the entrance buttons, which do nothing here.
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, quotaShop, sevenDays);
// The manager reads its table rows on this message; before it the list would be empty.
tell("baseLoadingOk");

const screen = () => screenOf(SysRef.limitShopManager);
const buttons = () => screen().listItem.cells.map(cell => partsOf<{ btnCharge: ScaleButton }>(cell).btnCharge);
const labels = () => buttons().map(({ label }) => label);
const dots = () => screen().listItem.cells.map(cell => partsOf<{ imgTip: Container }>(cell).imgTip.visible);

test("a free pack each day, and packs for money that reveal others", () => {
  server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 12));
  // the first week is for other things
  const { btnOneDay, btnWeek } = open(SysRef.welfareManager);
  pass(100);
  expect([btnOneDay.visible, btnWeek.visible]).toEqual([false, true]);
  open(SysRef.limitShopManager);
  // Packs of the day aren't offered yet, so the shop turns to the week's tab by itself and these
  // are the week's packs.
  expect(labels()).toEqual(["免费", "30元", "68元"]);
  pass(7 * day);
  SysRef.welfareManager.openTag("oneday");
  pass(600);
  expect(btnOneDay.visible).toBe(true);
  expect([labels(), dots()]).toEqual([
    ["免费", "6元", "30元", "68元"],
    [true, false, false, false],
  ]);
  tap(buttons()[0]);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  expect([labels(), server.player.bag.count(702_023)]).toEqual([["已售罄", "6元", "30元", "68元"], 1]);
  // Packs for money are still to be had, but only free ones raise a dot.
  expect(dots()).not.toContain(true);
  const order = vi.spyOn(EconomySrv, "rechargeGoods").mockReturnValue(true);
  pass(1000);
  tap(buttons()[1]);
  expect(order).toHaveBeenCalledWith(SMALL);
  server.buy(SMALL);
  pass(500);
  // The purchase reveals the rest of its group, so the pack for 12元 joins the list.
  expect(labels()).toEqual(["已售罄", "已售罄", "12元", "30元", "68元"]);
  expect(() => server.buy(SMALL)).toThrow();
  server.buy(GOOD);
  pass(day);
  open(SysRef.limitShopManager);
  // The new day makes the packs available again, yet the one for 12元 stays in sight, because the
  // manager keeps a revealed group.
  expect(labels()).toEqual(["免费", "6元", "12元", "30元", "68元"]);
});

test("packs of the week and the month have pages of their own, with the time that they stay", () => {
  open(SysRef.limitShopManager);
  SysRef.limitShopManager.openByTag("week");
  pass(100);
  // More than a day of the week is left, so the time is given in whole days, and one digit is
  // enough as a week ends at the next Monday's midnight. On a Wednesday noon 4.5 days would be
  // left, shown as 4天.
  expect([labels(), screen().labTime.text]).toEqual([["免费", "30元", "68元"], expect.stringMatching(/^\d天$/)]);
  SysRef.limitShopManager.openByTag("limitmonth");
  pass(100);
  expect(labels()).toEqual(["免费", "68元", "198元"]);
});
