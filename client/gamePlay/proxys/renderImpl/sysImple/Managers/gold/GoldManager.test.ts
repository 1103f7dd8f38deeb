/*
 * Plays the golden touch screen against a test server that shares its clock. Taps go through the
 * real buttons, and the results are read from both the labels and the server's wallet. The event
 * of new servers is ended before the first test, so that the plain number of uses holds unless a
 * test starts an event itself.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { PfApi } from "#client/pf/PfApi";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { endActivity, startActivity } from "#server/features/activities/activities";
import { adventure } from "#server/features/adventure/adventure";
import { role } from "#server/features/role";
import { goldenTouch } from "#server/features/welfare/goldenTouch";
import { SysRef } from "#sys/SysRef";
import { day, liveIn, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../combat/CombatInfoManager";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import type { GoldBox } from "./GoldBox";
import "./GoldManager";

const hour = day / 24;
/** The events in which uses are counted: one that comes round, and that of new servers. */
const [EVENT, FIRST_EVENT] = [2016, 4016];

startScreens();
// The entrance isn't under test; its calls only need somewhere to go.
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, adventure, goldenTouch);
tell("baseLoadingOk");
tell("2.47");
endActivity(server.world, FIRST_EVENT);
// he learns that on the next day
pass(day);

const boxes = (): GoldBox[] => {
  const { box0, box1, box2 } = screenOf(SysRef.goldManager);
  return [box0, box1, box2];
};
const button = (place: number) => boxes()[place].getChildByName("btnGet")!;
const words = (place: number, name: string) => partsOf<Record<string, Label>>(boxes()[place])[name].text;
const price = (place: number) => Reflect.get(button(place).getChildByName("labPrice")!, "text");
/**
 * Gold first, ingots second, as the server holds them.
 */
const purse = (): number[] => [WealthType.GOLD, WealthType.YB].map(type => server.player.wallet.get(type));

test("a touch brings the gold that its button names, the first one for nothing", () => {
  server.change(player => player.wallet.set(WealthType.YB, 60));
  open(SysRef.goldManager);
  const isCalled = (): unknown[] => [RDBinder.tipType(RDType.GOLD), button(0).getChildByName("tip")?.visible];
  expect(isCalled()).toEqual([true, true]);
  const [gold] = purse();
  // two hours at a hundred a minute, and up to the next round number
  expect([words(0, "labCount"), words(0, "labLeftCnt")]).toEqual(["13000", "1"]);
  tap(button(0), button(0));
  expect([purse(), words(0, "labLeftCnt")]).toEqual([[gold + 13_000, 60], "0"]);
  expect(isCalled()).toEqual([false, false]);

  // Sixty ingots pay for 20 and then 30, which leaves 10. The third use would cost 40, so the last
  // tap changes neither the purse nor the one use left.
  expect(price(1)).toBe("20");
  tap(button(1));
  tap(button(1));
  expect([purse()[1], price(1)]).toEqual([10, "40"]);
  tap(button(1));
  expect([purse()[1], words(1, "labLeftCnt")]).toEqual([10, "1"]);
});

test("uses begin anew at noon, at six and at midnight", () => {
  open(SysRef.goldManager);
  tap(button(0));
  // Stops a minute short of the reset, where the use is still spent; the next step ends one second
  // past it.
  pass(6 * hour - 60_000);
  expect(words(0, "labLeftCnt")).toBe("0");
  pass(61_000);
  expect(words(0, "labLeftCnt")).toBe("1");
  const [gold] = purse();
  tap(button(0));
  expect(purse()[0]).toBe(gold + 13_000);
  // Six hours more cross midnight, and the change of day closes the screen, so it has to be opened
  // again to read the label.
  pass(6 * hour);
  expect(SysRef.goldManager.isOpen).toBe(false);
  open(SysRef.goldManager);
  expect(words(0, "labLeftCnt")).toBe("1");
});

test("on a day of 25 hours the last one waits for midnight too", () => {
  liveIn("Europe/Berlin");
  // Months count from 0, so this is 27 October, when clocks in Berlin go back an hour. Midnight
  // plus a fixed 24 hours would be 23:00 on that day, already past at 23:30.
  pass(new Date(2030, 9, 27, 23, 30).getTime() - Date.now());
  expect(open(SysRef.goldManager).labTime.text).toBe("00:30:00");
});

test("its event gives more uses, the first of which cost the same", () => {
  startActivity(server.world, EVENT);
  // The client learns of the event with the new day.
  pass(day);
  const { btnGo } = open(SysRef.goldManager);
  expect([btnGo.visible, words(1, "labLeftCnt"), price(1)]).toEqual([true, "5", "20"]);
  server.change(player => player.wallet.set(WealthType.YB, 1000));
  // Two uses more than the usual three: the extra ones cost 20 like the first, and then the usual
  // 20, 30 and 40 follow.
  for (const cost of [20, 20, 20, 30, 40]) {
    const [, before] = purse();
    tap(button(1));
    expect(before - purse()[1]).toBe(cost);
  }
  expect(words(1, "labLeftCnt")).toBe("0");
});

test("adverts bring as much as the free touch, so many a day", () => {
  // The platform of the tests is made to support adverts, and the getter is put back even if the
  // test fails.
  const support = vi.spyOn(PfApi.getMe(), "supportAd", "get").mockReturnValue(true);
  onTestFinished(() => support.mockRestore());
  const { btnAD } = open(SysRef.goldManager);
  const [gold] = purse();
  for (let times = 0; times < 5; times++) {
    tap(btnAD);
    pass(500);
  }
  // Five adverts at 13,000 each make 65,000, and the button goes when none is left.
  expect([purse()[0], btnAD.visible]).toEqual([gold + 65_000, false]);
});
