import { expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import { activities, mergeServer, startActivity } from "#server/features/activities/activities";
import "#server/features/activities/exchanges/summonShop";
import "#server/features/activities/merge/days";
import { showcase } from "#server/features/activities/showcase";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { answer, day, drag, open, pass, standIn, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { zhujiemiantishi2UI } from "#ui/zhujiemiantishi2UI";
import { IntroPanel } from "../../Others/IntroPanel";
import { partsOf } from "../../Others/ListCell";
import "../ActivityManager";
import "./OpenActivityManager";

const [DRAWS, MERGE] = [2080, 3003];

startScreens();
const asked: string[] = [];
standIn({
  actEntranceManager: { isOpen: true },
  funEntranceManager: { offerNews: () => SysRef.openActivityManager.checkOpen() },
  limitManager: { OpenTabByName: (name: string) => asked.push(name) },
  hefuActFrame: { openMeByName: (name: string) => asked.push(name) },
});
const server = joinWorld(showcase, role, activities);
const message = vi.spyOn(SendMsgTools, "message");
const manager = SysRef.openActivityManager;

const ui = () => manager.uiLoader!.view as zhujiemiantishi2UI;
/** The picture and the lit dots. */
const look = () => {
  const dots = ui().listTab.cells.map(cell => partsOf<{ btn: Button }>(cell).btn.selected);
  return [ui().imgInro.resID, dots.map(Number).join("")];
};
/**
 * The merge activity stands first, so its picture goes with "10" and that of the draws with "01".
 */
const draws = ["zs_2080.png", "01"];
const merge = ["zs_3003.png", "10"];

test("it opens by itself once a day, though not on a player's first", () => {
  startActivity(server.world, DRAWS);
  mergeServer(server.world);
  pass(1000);
  expect([manager.isOpen, manager.openMe()]).toEqual([false, false]);

  // With the second above this ends five seconds after midnight, and the merge picture still
  // shows.
  pass(day / 2 - 60_000);
  pass(64_000);
  expect(look()).toEqual(merge);
  // The first day counts, so a stay of seven days from the 15th ends on the 21st.
  expect(ui().htmlTime.html).toBe("活动时间：2030-5-15至2030-5-21");
  manager.closeMe();
  // The list changes again on the same day, but the day's opening is already used up.
  startActivity(server.world, DRAWS);
  pass(1000);
  expect(manager.isOpen).toBe(false);

  LoginInfo.varsiontype = "1";
  pass(day);
  expect(manager.isOpen).toBe(false);
  // The day was marked as seen while the type was "1", so going back to "0" opens nothing before
  // the next midnight.
  LoginInfo.varsiontype = "0";
  startActivity(server.world, DRAWS);
  pass(1000);
  expect(manager.isOpen).toBe(false);
});

test("a new day doesn't lay it over what he looks at", () => {
  const other = IntroPanel.getMe();
  startActivity(server.world, DRAWS);
  other.showIntro(1);
  pass(day / 2 + 1000);
  expect(manager.isOpen).toBe(false);
  other.closeMe();
  // Opening now shows that the day was not marked as seen while the other panel was in the way.
  manager.checkOpen();
  pass(1000);
  expect(manager.isOpen).toBe(true);
});

test("the server tells of it when everything else is told", () => {
  expect(server.join("晚霞").hear().at(-1)).toMatchObject(["28.100", { data: [] }]);
});

/** A second day begins, on which two activities are shown. */
function begin(): void {
  startActivity(server.world, DRAWS);
  mergeServer(server.world);
  // it opens at midnight, and turns soon
  pass(day / 2 - 60_000);
  // Four seconds after midnight: late enough to have opened, too early for the first turn.
  pass(64_000);
}

test("it turns by arrows, dots and swipes, and by itself", () => {
  begin();
  expect(look()).toEqual(merge);
  tap(ui().btnNext);
  expect(look()).toEqual(draws);
  tap(ui().btnNext);
  expect(look()).toEqual(merge);
  tap(ui().btnLast);
  expect(look()).toEqual(draws);
  tap(ui().listTab.cells[0]);
  expect(look()).toEqual(merge);
  // Five pixels either way are still a tap. Six to the left bring the next picture, six to the
  // right the one before.
  for (const [by, seen] of [
    [5, merge],
    [-5, merge],
    [-6, draws],
    [6, merge],
  ] as const) {
    drag(ui().imgInro, { x: by, y: 0 });
    expect(look()).toEqual(seen);
  }
  // Nobody touches it here; the timer alone turns it.
  pass(5000);
  expect(look()).toEqual(draws);
});

test("only the dates of what is seen count, and what no row knows is left out", () => {
  begin();
  // The second dot is that of the draws, whose type and id the answers below carry.
  tap(ui().listTab.cells[1]);
  const { html } = ui().htmlTime;
  const other = { mainid: 2, subid: DRAWS, begintime: 1_000_000_000 };
  // Each answer fails in one point: another type, another activity, or an error code. The date
  // would move to 2001 if one were taken.
  for (const change of [{ mainid: 3 }, { subid: 2018 }, { thecode: 4 }]) answer("28.22", { ...other, ...change });
  expect(ui().htmlTime.html).toBe(html);
  answer("28.22", other);
  expect(ui().htmlTime.html).toMatch("活动时间：2001-9-");

  // The first has an activity but no showcase row for 77, the second a showcase row but no
  // activity 99.
  const unknown = [
    { mainid: DRAWS, tzid: 77 },
    { mainid: 99, tzid: 1 },
  ];
  answer("28.100", { data: [...unknown, { mainid: DRAWS, tzid: 1 }] });
  expect(look()).toEqual(["zs_2080.png", "1"]);
  // With nothing left to show the open screen closes, and it can't be opened by hand either.
  answer("28.100", { data: unknown });
  expect([manager.isOpen, manager.openMe()]).toEqual([false, false]);
});

test("the button leads to the activity that is seen, for those above its level", () => {
  answer("28.100", {
    data: [
      { mainid: DRAWS, tzid: 1 },
      { mainid: MERGE, tzid: 12 },
    ],
  });
  open(manager);
  // Only the first tap meets level 0; the next one reads the real level.
  vi.spyOn(MyLogicData, "getLevel").mockReturnValueOnce(0);
  tap(ui().btngo);
  expect([message.mock.lastCall, asked, manager.isOpen]).toEqual([["等级不足"], [], true]);
  tap(ui().btngo);
  // Following a lead closes the showcase, so it has to be opened again. It starts at the merge
  // activity, though the server named that last.
  open(manager);
  tap(ui().btnNext);
  tap(ui().btngo);
  expect([asked, manager.isOpen]).toEqual([["合服奖励", "多多益善"], false]);
});
