import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { pbQueryDoZhuwangzhengbaCmd as kinds } from "#messages/codes";
import { HeroBook, seconds, WealthType } from "#server/feature";
import { inWeek } from "#server/features/contests/timetable";
import { kingsContest } from "#server/features/kingsContest";
import { standardAttributes } from "#server/features/kingsContest/standard";
import { standingOf } from "#server/features/kingsContest/standing";
import { tiersOf } from "#server/features/kingsContest/tiers";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { day, open, pass, screenOf, standIn, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { CardTool } from "../../card/cardBase/CardTool";
import "../../card/cardBase/CardBagManager";
import "../../card/equip/CardEquipManager";
import "../../clan/skill/ClanSkillManager";
import type { FormatNumBox } from "../../card/format/runtime/FormatNumBox";
import { ZhuwangCardInfo } from "./ZhuwangCardInfo";
import type { ZhuwangIslandCell } from "./ZhuwangIslandCell";
import "./ZhuwangManager";
import { ZhuwangRankRwd } from "./ZhuwangRankRwd";
import "./ZhuwangFmtManager";
import "./ZhuwangHeroPool";

// own heroes of one team's tier, and of higher ones
const [own, raised, weak] = [10305, 20506, 10104];

startScreens();
const server = joinWorld(role, ...heroFeatures, kingsContest);
const { world, player } = server;
const setBtnState = vi.fn();
// Replaces managers that the screens call: each feature and panel counts as available, and going
// to home mode just closes the contest screen.
standIn({
  funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true },
  actEntranceManager: { setBtnState, setEndTime: () => {} },
  funEntranceManager: { changeUI2HomeMode: () => SysRef.zhuwang.closeMe() },
});
tell(BASE_LOADED);
// Moves the clock to a fixed point of the contest's week; the difference is in seconds and pass
// takes milliseconds.
pass((inWeek(world, 3, 1, 10) - seconds()) * 1000);
const message = vi.spyOn(SendMsgTools, "message");
const { zhuwang, zhuwangHeroPool: pool, zhuwangFmtManager: editor } = SysRef;

beforeEach(() => {
  server.change(one => {
    one.wallet.set(WealthType.LEVEL, 45);
    // All heroes are taken away before the three are added, so what an earlier test added or
    // removed doesn't matter.
    one.heroes.remove(one.heroes.all);
    for (const form of [own, raised, weak]) one.heroes.add(form);
  });
  // Without this, lastCall and calls could show messages of an earlier test.
  message.mockClear();
});

function openAt(tier: number) {
  server.change(one => {
    // Tiers count from 1 and the table from 0: openAt(13) takes the points of entry 12, just
    // enough to start that tier.
    standingOf(one).points = tiersOf(world.tables)[tier - 1].rankPoints;
  });
  const page = open(zhuwang);
  pass(100);
  return page;
}
function openEditor(tier: number) {
  tap(openAt(tier).btnFmt);
  pass(100);
  const ui = screenOf(editor);
  const boxes: FormatNumBox[] = [ui.box1, ui.box2, ui.box3, ui.box4, ui.box5, ui.box6];
  // Reads the boxes anew at each call, with 0 for an empty one, so an earlier result stays as a
  // snapshot to compare with.
  return { ui, heroes: () => boxes.map(({ dataSource }) => dataSource?.cardonlyid ?? 0) };
}
/**
 * Taps in the given order and lets a second pass after each, so that what one tap starts can run
 * before the next.
 */
const press = (...targets: Parameters<typeof tap>): void => {
  for (const target of targets) {
    tap(target);
    pass(1000);
  }
};


import { ask } from "#test/kit/screens";
// Sends a request directly while the editor is open, to show whether the line-up in its boxes
// changes.
test("edits", () => {
  const { ui, heroes } = openEditor(1);
  press(ui.btnAuto);
  console.log("EDIT before", heroes());
  ask("31.128", { nType: 1 }); pass(200);
  console.log("EDIT after 31.129", heroes());
});
test("removed hero", () => {
  const { ui, heroes } = openEditor(1);
  press(ui.btnAuto, ui.btnSave);
  console.log("SAVED", message.mock.calls.flat(), heroes());
  // Taken before the heroes are removed, to print beside what the reopened editor shows.
  const stored = heroes();
  press(ui.btnClose);
  // The saved line-up now names heroes that the player no longer has; the editor is then reopened,
  // saved and filled automatically.
  server.change(one => one.heroes.remove(one.heroes.all));
  pass(100);
  const again = openEditor(1);
  console.log("REMOVED", stored, again.heroes());
  press(again.ui.btnSave); console.log(message.mock.lastCall);
  press(again.ui.btnAuto); console.log("AUTO", again.heroes());
});
test("week", () => {
  const { ui, heroes } = openEditor(1);
  press(ui.btnAuto, ui.btnSave, ui.btnClose);
  // Both screens are closed before the week passes, so the second opening shows the new week's
  // free heroes and what became of the saved line-up.
  zhuwang.closeMe();
  console.log("FREE", zhuwang.WeekFreeHeroPool);
  pass(7 * day);
  const page = open(zhuwang); pass(200);
  tap(page.btnFmt); pass(100);
  console.log("FREE", zhuwang.WeekFreeHeroPool, heroes());
});
// Fills line-ups for one camp and for two teams, taps a hero of the first team while the third is
// selected, then lets the day change and reopens the editor at the lowest tier.
test("tier changes while open, camps", () => {
  const { ui, heroes } = openEditor(13);
  ui.tabBelong.selectedIndex = 1; pass(100);
  press(ui.btnAuto); console.log("CAMP1", heroes(), (ui.listCard.array as any[]).map(c => [c.CardID, c.Camp]).slice(0, 9));
  ui.tabBelong.selectedIndex = 0; pass(100);
  ui.tabTeams.selectedIndex = 1; pass(100); press(ui.btnAuto); console.log("T2", heroes());
  ui.tabTeams.selectedIndex = 0; pass(100); press(ui.btnAuto); console.log("T1", heroes());
  press(ui.btnSave); console.log(message.mock.lastCall);
  const c = editor.getCard(heroes()[0])!;
  // tap a hero of another team
  ui.tabTeams.selectedIndex = 2; pass(100);
  // The list may have no cell for that hero, and then only a note is printed.
  const cell = ui.listCard.cells.find(x => (x.dataSource as any)?.CardID === c.CardID);
  if (cell) { tap(cell); pass(600); console.log("OTHER", message.mock.lastCall, heroes()); } else console.log("no cell");
  console.log("CP", ui.labCP.text);
  tell(DAY_CHANGED); pass(100); console.log("closed", editor.isOpen);
  server.change(one => { standingOf(one).points = 0; });
  const again = openEditor(1); console.log("LOW", again.heroes(), again.ui.tabTeams.visible);
});
