/*
 * Plays matches of the contest through the real screens, against a simulated server that shares
 * the process. The screens and the server are set up once, and the tests run on them in turn, so
 * beforeEach resets what a match leaves in the managers. Time moves through pass and play; most
 * steps press a button, let time go by and compare what the screens show with the server's own
 * record.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { battles } from "#server/features/battles";
import { kingsContest } from "#server/features/kingsContest/kingsContest";
import { standingOf } from "#server/features/kingsContest/standing";
import { replays } from "#server/features/replays/replays";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { enlist, untilContest } from "#test/kit/kingsContest";
import { answer, know, open, pass, screenOf, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../../card/cardBase/CardBagManager";
import "../../../combat/CombatInfoManager";
import { CombatStatisticsPanel } from "../../../combat/statistics/CombatStatisticsPanel";
import { stopCountDown } from "../../../Others/countDown";
import { partsOf } from "../../../Others/ListCell";
import "../../../video/VideoManager";
import "../records/ZhuwangDetailVIdeo";
import { ZhuwangVedio } from "../records/ZhuwangVedio";
import "../skills/ZhuwangCardSkill";
import "../ZhuwangFmtManager";
import "../ZhuwangHeroPool";
import "../ZhuwangManager";
import "./ZhuwangAdversary";
import { ZhuwangChlgRetPanel } from "./ZhuwangChlgRetPanel";
import "./ZhuwangField";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, replays, kingsContest);
startAvatars();
know(ZhuwangVedio);
tell(BASE_LOADED);
// The contest isn't open at the start of the simulated time, so the clock is moved on until it is.
pass(untilContest(server.world));
const message = vi.spyOn(SendMsgTools, "message");
const { zhuwang, zhuwangField: field, zhuwangAdversary: preview } = SysRef;
const result = ZhuwangChlgRetPanel.getMe();

beforeEach(() => {
  // the opponent of the test before waits no more
  stopCountDown(preview);
  // The manager is one object for the whole file: a countdown or flag left by one test would
  // otherwise make the next believe that a match is waiting.
  zhuwang.Timer = 0;
  zhuwang.isMatch = zhuwang.IsOpen = zhuwang.oneOpen = false;
  message.mockClear();
});

/**
 * Finds a named part in the cell at this position. The index counts the cells, which are the rows
 * as long as the list isn't scrolled.
 */
const part = (list: List, row: number, name: string) =>
  partsOf<Record<string, Container & Label & List>>(list.cells[row])[name];
/**
 * A second passes after each press, so that what one press opens is there before the next target
 * is pressed.
 */
const press = (...targets: Container[]): void => {
  for (const target of targets) {
    tap(target);
    pass(1000);
  }
};

function enter(tier: number) {
  // The player is enlisted on the server before the page opens, so that the page already finds him
  // in his tier.
  server.change(player => enlist(player, tier));
  const page = open(zhuwang);
  pass(1000);
  return page;
}
/** Ends the fight on the screen. */
async function skip(): Promise<void> {
  field.checkFinishChlg();
  await play(300);
}

test("a match is played fight by fight, tells what it has changed, and can be seen again", {
  timeout: 60_000,
}, async () => {
  const page = enter(5);
  press(page.btnBattle);
  const ui = screenOf(preview);
  expect(preview.isOpen).toBe(true);
  // At tier 5 two teams take part, and the third place stays closed.
  expect([0, 1, 2].map(row => part(ui.listTeam2, row, "name").text)).toEqual(["队伍1", "队伍2", "暂未开启"]);
  expect(part(ui.listTeam1, 0, "cards").array.length).toBe(6);
  press(ui.btnDo);
  await play(3000);
  // The server has already settled the match and logged it, so the number of fights to skip is
  // known from its record.
  const fights = standingOf(server.player).log[0].fights;
  expect([preview.isOpen, field.isOpen, field.view?.labRoundNum.text, field.view?.labLeftTroop.text]).toEqual([
    ...[false, true, "第一战", "队伍1"],
  ]);
  // whoever wants to the contest comes back to the fight
  expect(field.openByCombating()).toBe(true);
  for (const _fight of fights) {
    // Checked before each skip: the result may appear after the last fight, not between two of
    // them.
    expect(result.isOpen).toBe(false);
    await skip();
  }
  const { points } = standingOf(server.player);
  const panel = screenOf(result);
  expect([result.isOpen, zhuwang.isOpen, panel.labCurPoitns.text]).toEqual([true, true, `段位积分：${points}`]);
  press(panel.btnConfirm, page.btnChlgRcd);

  const { listRecs, tabReport } = screenOf(ZhuwangVedio.getMe());
  // How the fights end isn't fixed here, so both endings are accepted. The tier starts at 480
  // points: above that the record must tell of 30 gained, otherwise of 10 lost.
  const hasWon = points > 480;
  expect([part(listRecs, 0, "pt2").text, part(listRecs, 0, "pt1").text]).toEqual(
    hasWon ? ["获得积分:", "30"] : ["失去积分:", "-10"],
  );
  press(tabReport.items[1]);
  // The second tab has records too, but theirs hide the points.
  expect([listRecs.array.length > 0, part(listRecs, 0, "pt2").visible]).toEqual([true, false]);
  press(tabReport.items[0], part(listRecs, 0, "btnStatistics"));
  const { listVideo } = screenOf(SysRef.zhuwangDetailVideo);
  expect(listVideo.array.length).toBe(fights.length);
  expect(part(listVideo, 0, "round").text).toBe(`${fights[0].round}/15回合`);
  press(part(listVideo, 0, "btnData"));
  expect(CombatStatisticsPanel.getMe().isOpen).toBe(true);
  CombatStatisticsPanel.getMe().closeMe();
  pass(500);
  // Looks at the second fight, so the match must have had at least two.
  press(part(listVideo, 1, "btnLook"));
  await play(3000);
  // The field forgot the match when it ended, so it finds no fight for this record and leaves the
  // round number hidden.
  expect([field.isOpen, field.view?.imgRoundNum.visible]).toEqual([true, false]);
  await skip();
  // Seeing an old fight again leads back to the contest without a result panel, since no match is
  // stored whose end could be told.
  expect([field.isOpen, zhuwang.isOpen, result.isOpen]).toEqual([false, true, false]);
});

test("the countdown goes on while the preview is closed, and brings the player back to it", () => {
  const page = enter(1);
  press(page.btnBattle);
  const ui = screenOf(preview);
  press(ui.btnClose);
  pass(2000);
  // Two seconds went by with the preview closed, yet time is left: the countdown doesn't depend on
  // the panel.
  expect(zhuwang.Timer).toBeGreaterThan(5);
  // Drops the requests made so far, so that the check below sees just those of the second press:
  // none, as the waiting match is used again.
  takeRequests();
  press(page.btnBattle);
  expect([preview.isOpen, takeRequests()]).toEqual([true, []]);
  expect(ui.htmlTime.html).toContain("后进入战斗");
  // Longer than what is left of the countdown, so the fight must have begun by itself.
  pass(20_000);
  expect([zhuwang.Timer, preview.isOpen, field.isOpen]).toEqual([0, false, true]);
});

test("before the match the player can still choose other heroes and skills", () => {
  const page = enter(1);
  press(page.btnBattle);
  const ui = screenOf(preview);
  const heroes = () => part(ui.listTeam2, 0, "cards").array.map(hero => (hero as { CardID: number }).CardID);
  // Taken before the swap, as the list is filled anew when the line-up is saved.
  const before = heroes();
  press(ui.btnFmt);
  const editor = SysRef.zhuwangFmtManager;
  editor.swapCard(0, 5);
  pass(500);
  press(screenOf(editor).btnSave);
  expect(SysRef.zhuwangCardSkill.isOpen).toBe(true);
  press(screenOf(SysRef.zhuwangCardSkill).btnSave);
  expect([SysRef.zhuwangCardSkill.isOpen, editor.isOpen, preview.isOpen]).toEqual([false, false, true]);
  // Heroes 0 and 5 have changed places, and the four between them stay as they were.
  expect(heroes()).toEqual([before[5], ...before.slice(1, 5), before[0]]);
  // the match that was found is still the one that waits
  expect(message.mock.calls.flat()).not.toContain("即将进入战斗");
});

/**
 * What the body gives comes last and replaces the defaults.
 */
const side = (body: netData.Body<netData.stZhuwangzhengbaSideInfo>) => ({ szName: "晚霞", headId: 1, ...body });

test("a robot shows what its tier says of it; a match that nobody asked for opens nothing", () => {
  enter(5);
  // Sent without a request from the player. The robot's side has just its tier and the robot mark,
  // so the name and points expected below must come from the client's own tables.
  answer("31.134", { myInfo: side({ index: 5 }), advInfo: { index: 5, robot: true }, sec: 15 });
  pass(500);
  // The match is taken in although nothing opens: half a second after an announced 15, more than
  // 10 are left.
  expect([preview.isOpen, preview.isRobot, zhuwang.Timer > 10]).toEqual([false, true, true]);
  const ui = open(preview);
  expect([ui.labName1.text, ui.labRank1.text, ui.labIconName1.text]).toEqual(["镇南将军", "480", "将军四阶"]);
  expect([0, 1, 2].map(row => part(ui.listTeam1, row, "name").text)).toEqual(["队伍1", "队伍2", "暂未开启"]);
  expect(part(ui.listTeam1, 0, "cp").text).toMatch(/^战力：\d{5,}$/);
});

test("a new tier stands beside the old one, whose reward it is; equal points are a defeat", () => {
  const tell = (oldPlayVal: number, newPlayVal: number) => {
    const fight = { num: 1, bEnd: true, oldPlayVal, newPlayVal, result: { insid: 20_039 } };
    // The same rule as in ZhuwangField: a match is won if the points have grown. The cast is
    // needed because the fight has just the fields that the panel reads.
    result.showRet({ ...fight, win: oldPlayVal < newPlayVal } as unknown as Parameters<typeof result.showRet>[0]);
    const ui = screenOf(result);
    const { labAddPoints1, boxLev, boxUpLev, labLastLev, labNewLev, listItems, labFuben } = ui;
    const told = [labAddPoints1.text, boxLev.visible, boxUpLev.visible, listItems.array.length, labFuben.text];
    press(ui.btnConfirm);
    return [...told, labLastLev.text, labNewLev.text];
  };
  // From 110 to 140 the tier changes, so the pair of badges shows, and the three items are those
  // for a win in the old tier.
  expect(tell(110, 140)).toEqual(["30", false, true, 3, "诸王争霸", "校尉四阶", "校尉三阶"]);
  // With 130 before and after, win is false: a change of 0, one badge, and the two items of a
  // defeat.
  expect(tell(130, 130)).toEqual(["0", true, false, 2, "诸王争霸", "校尉三阶", "校尉三阶"]);
});
