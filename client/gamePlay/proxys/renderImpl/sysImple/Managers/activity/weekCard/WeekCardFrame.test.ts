/*
 * Buys and claims week cards on a simulated server and checks the window, the bag and the red dot
 * together. The count of one item, the essence, shows what was paid out: 80 at once and 30 for
 * each day. The tests cover a late purchase, the change to summer time and a second event.
 */
import { expect, test } from "vitest";
import { activities, startActivity } from "#server/features/activities/activities";
import { mail } from "#server/features/mail";
import { role } from "#server/features/role";
import { weekCards } from "#server/features/weekCards";
import { SysRef } from "#sys/SysRef";
import { day, liveIn, pass, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { yueka2UI } from "#ui/yueka2UI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ManagerBase } from "../../ManagerBase";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "./WeekCardFrame";

const EVENT = 13001;
const ESSENCE = 720101;
const [FIRST, AGAIN] = [1300101, 1300103];

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, mail, activities, weekCards);
tell("baseLoadingOk");

function openCards(): yueka2UI {
  SysRef.weekCardFrame1.open();
  // The window opens only after the server has told which event runs, so the answer needs time.
  pass(500);
  return ManagerBase.getOpenedUI("yueka2") as yueka2UI;
}
const essence = () => server.player.bag.count(ESSENCE);
const closeGains = () => {
  ItemGetPanel.getMe().closeMe();
  pass(500);
};

test("who buys a card late gets the days before it at once, and then claims day by day", () => {
  startActivity(server.world, EVENT);
  pass(2 * day);
  let ui = openCards();
  expect([ui.labTitle.text, ui.btnDone1.label, ui.btnGet1.visible]).toEqual(["神石周卡", "30元购买", false]);
  expect(ui.labDesc1.html).toContain("现在购买直接领取");
  server.buy(FIRST);
  closeGains();
  // Two days have passed and the third runs, so three daily rewards come with the purchase: 80 +
  // 90 = 170.
  expect(essence()).toBe(80 + 3 * 30);
  expect([ui.btnDone1.visible, ui.btnGet1.label, ui.btnGet1.disabled]).toEqual([false, "已领取", true]);
  expect([ui.btnDone2.visible, RDBinder.tipType(RDType.WEEK_CARD1)]).toEqual([true, false]);

  pass(day);
  expect(RDBinder.tipType(RDType.WEEK_CARD1)).toBe(true);
  ui = openCards();
  // The second tap must bring nothing more: a single reward of 30 makes it 200.
  tap(ui.btnGet1, ui.btnGet1);
  closeGains();
  expect([essence(), ui.btnGet1.label, RDBinder.tipType(RDType.WEEK_CARD1)]).toEqual([200, "已领取", false]);
});

test("a day's reward waits from midnight on, also when summer time has begun since the event did", () => {
  liveIn("Europe/Berlin");
  // Noon before the night in which Berlin's clocks go forward, so one of the days that follow has
  // only 23 hours.
  pass(new Date(2031, 2, 29, 12).getTime() - Date.now());
  startActivity(server.world, EVENT);
  pass(day);
  server.buy(FIRST);
  pass(day);
  expect(RDBinder.tipType(RDType.WEEK_CARD1)).toBe(true);
});

test("a card is sold once an event, and begins anew with the next one", () => {
  startActivity(server.world, EVENT);
  // The repeat offer can't be had before the first card was bought in an earlier event.
  expect(() => server.buy(AGAIN)).toThrow();
  server.buy(FIRST);
  expect(() => server.buy(FIRST)).toThrow();
  closeGains();
  // Long enough for the first event to end, so the next start is a new one.
  pass(10 * day);
  startActivity(server.world, EVENT);
  const ui = openCards();
  expect([ui.btnDone1.visible, RDBinder.tipType(RDType.WEEK_CARD1)]).toEqual([true, false]);
  expect(ui.listRwd11.array).toHaveLength(3);
  server.buy(AGAIN);
  // Both cards were bought on the first day of their event, so each brought 80 and one reward of
  // 30.
  expect([ui.btnDone1.visible, essence()]).toEqual([false, 2 * (80 + 30)]);
});
