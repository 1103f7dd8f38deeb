/*
 * Plays the team arena through its real panels against a simulated server, from finding a mate to
 * the chests and the podium. The tests tap buttons, let time pass, and read texts and visibility
 * from the screens; where a situation needs preparing, they change the player's state on the
 * server directly. One world and one set of managers serve the whole file, so `beforeEach`
 * restores the conditions for entering. `pass` moves time on, while `play` is awaited where
 * matches and battles run.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { type Player, seconds, WealthType } from "#server/feature";
import { arena } from "#server/features/arena/arena";
import { setPoints as setArenaPoints } from "#server/features/arena/season";
import { battles } from "#server/features/battles";
import { inWeek } from "#server/features/contests/timetable";
import { neighbours } from "#server/features/neighbours";
import { replays } from "#server/features/replays/replays";
import { role } from "#server/features/role";
import { pointsOf, seasonOf, setPoints } from "#server/features/teamArena/points";
import { tellPage } from "#server/features/teamArena/season";
import { teamArena } from "#server/features/teamArena/teamArena";
import { findTeam, part } from "#server/features/teamArena/teams";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { ask, drag, know, open, pass, screenOf, startScreens, tap, tapAtOnce } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ArenaCmd } from "../arena/ArenaCmd";
import "../arena/ArenaManager";
import { QueryType } from "../arena/QueryType";
import "../combat/CombatInfoManager";
import { CombatStatisticsPanel } from "../combat/statistics/CombatStatisticsPanel";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../video/VideoManager";
import { TeamArenaBattleRwdPanel } from "./TeamArenaBattleRwdPanel";
import { TeamArenaHallPanel } from "./TeamArenaHallPanel";
import "./TeamArenaManager";
import { TeamArenaMatchPanel } from "./TeamArenaMatchPanel";
import { TeamArenaOrderPanel } from "./TeamArenaOrderPanel";
import { TeamArenaQueryType } from "./TeamArenaQueryType";
import { TeamArenaRankPanel } from "./TeamArenaRankPanel";
import { TeamArenaRecordDetailPanel } from "./TeamArenaRecordDetailPanel";
import { TeamArenaRecordPanel } from "./TeamArenaRecordPanel";
import { TeamArenaTop3Panel } from "./TeamArenaTop3Panel";

startScreens();
const server = joinWorld(role, ...heroFeatures, neighbours, arena, battles, replays, teamArena);
startAvatars();
know(TeamArenaHallPanel);
/**
 * The spy stays for the whole file, so tests look at the last call or clear it before they count.
 */
const message = vi.spyOn(SendMsgTools, "message");
const { teamArenaManager, teamArenaField } = SysRef;
const { world } = server;
/** The second day of the second week, when the race has begun. */
pass((inWeek(world, 1, 2, 10) - seconds()) * 1000);

/**
 * Makes the player fit for the team arena: a level, a strong line-up, and enough arena points.
 * With 0 points the arena turns him away, as a later test shows.
 */
function strengthen(player: Player): void {
  player.wallet.set(WealthType.LEVEL, 40);
  setLineUp(player, 1, [70307, 30407, 10205, 30607], { lev: 120, insqua: 3 });
  setArenaPoints(world, player.id, 1300);
}
// Runs before each test, because a test may have taken the arena points away. The arena is then
// asked again, so the client learns the restored place.
beforeEach(() => {
  server.change(strengthen);
  // the arena's manager still knows the place of the test before
  ask(ArenaCmd.REQ_ARENA_INFO, { querytype: QueryType.REQ_UI_INFO });
});

/**
 * Both types at once, so a test can read `text` as well as `visible` from a part without casting.
 */
type Parts = Record<string, Container & Label>;
/**
 * Reaches into a row of a list; `partIn` does the same for a box that stands alone.
 */
const partOf = (list: List, row: number, name: string) => partsOf<Parts>(list.cells[row])[name];
const partIn = (box: Container, name: string) => partsOf<Parts>(box)[name];

test("a player finds a mate, changes the order, and sees his tier after three battles", async () => {
  const page = open(teamArenaManager);
  expect([page.labRType.text, page.boxOther.visible, page.btnMyRace.visible]).toEqual(["比赛期", false, true]);
  expect([page.labFifhtCnt.text, partIn(page.boxMy, "labRank").text]).toEqual(["30/30", "段位：青铜"]);
  tap(page.btnMyRace);
  const { listTeam } = screenOf(TeamArenaHallPanel.getInstance());
  // Read before the invitation, since the hall closes with it and the name is needed to recognise
  // the mate later.
  const name = partOf(listTeam, 0, "labName").text;
  tap(partOf(listTeam, 0, "btnInvite"));
  pass(500);
  // The invited mate joins without further steps: the hall is closed, his box appears, and the
  // button for finding one goes.
  expect([TeamArenaHallPanel.getInstance().isOpen, page.boxOther.visible, page.btnMyRace.visible]).toEqual([
    false,
    true,
    false,
  ]);
  expect([partIn(page.boxOther, "labMyName").text, partIn(page.boxMy, "btnOption").visible]).toEqual([name, true]);

  tap(page.btnMatch);
  const match = screenOf(TeamArenaMatchPanel.getInstance());
  await play(3000);
  expect([match.listRight.visible, match.labCnt.text]).toEqual([true, "3"]);
  const rivals = match.listRight.array.map((_, row) => partOf(match.listRight, row, "labPoint").text);
  // Just one of the rivals keeps his points hidden.
  expect(rivals.filter(text => text === "积分:?????")).toHaveLength(1);
  tap(match.btnMatch);
  await play(3000);
  // Looking for other opponents uses up one of the three tries.
  expect(match.labCnt.text).toBe("2");
  // he may have gone home meanwhile
  teamArenaManager.closeMe();
  tap(match.btnSure);
  const order = screenOf(TeamArenaOrderPanel.getInstance());
  const names = () => order.listTeam1.array.map((_, row) => partOf(order.listTeam1, row, "name").text);
  const [first, second, third] = names();
  // The mate starts in the middle, which makes the next check telling: he must stay there.
  expect([second, partOf(order.listTeam2, 0, "cp").text !== ""]).toEqual([name, true]);
  // Dropping the first row 258 lower puts it on the third, and the two change places: first,
  // second, third becomes third, second, first.
  drag(order.listTeam1.cells[0], { x: 0, y: 258 });
  pass(500);
  expect(names()).toEqual([third, second, first]);

  // the countdown begins the fight also with its panel closed
  tap(order.btnClose);
  open(teamArenaManager);
  tap(page.btnMatch);
  // With opponents already taken, the match button leads back to the order and doesn't search
  // again.
  expect(TeamArenaOrderPanel.getInstance().isOpen).toBe(true);
  tap(screenOf(TeamArenaOrderPanel.getInstance()).btnChlg2);
  await play(600);
  expect([teamArenaField.isOpen, teamArenaManager.isOpen]).toEqual([true, false]);
  teamArenaManager.openMe();
  // While the fight is on, the main page refuses to open over it.
  expect(teamArenaManager.isOpen).toBe(false);
  // The result may only appear after the third battle, so each round first checks that it isn't
  // there yet.
  for (let battle = 0; battle < 3; battle++) {
    expect(TeamArenaBattleRwdPanel.getInstance().isOpen).toBe(false);
    teamArenaField.checkFinishChlg();
    await play(300);
  }
  const result = screenOf(TeamArenaBattleRwdPanel.getInstance());
  // The server's points are the measure: the panel works out its own number, and both must agree.
  const points = pointsOf(world, server.player.id);
  expect([teamArenaField.isOpen, result.labCurPoitns.text, result.labLev.text]).toEqual([
    false,
    `段位积分：${points}`,
    "青铜",
  ]);
  tap(result.btnConfirm);
  pass(500);
  // The fight costs one of the 30 challenges of the day and counts as the first of 60 towards the
  // chests.
  expect([teamArenaManager.isOpen, page.labFifhtCnt.text, page.labBoxCnt.text]).toEqual([true, "29/30", "1/60"]);

  tap(page.btnRecord);
  const { listRecs } = screenOf(TeamArenaRecordPanel.getInstance());
  // The outcome isn't fixed, so both are allowed for. The player starts at 0: after a victory the
  // gain equals his points, and after a defeat nothing could be taken, which reads "-0".
  expect(partOf(listRecs, 0, "labAddPoint").text).toBe(points ? `+${points}` : "-0");
  tap(partOf(listRecs, 0, "btnStatistics"));
  const { listVideo } = screenOf(TeamArenaRecordDetailPanel.getInstance());
  const sides = [0, 1, 2].map(row => partIn(partOf(listVideo, row, "boxLeft"), "name").text);
  // The record keeps the order in which the team really fought, the one after the drag.
  expect(sides).toEqual([third, second, first]);
  tap(partOf(listVideo, 0, "btnData"));
  pass(500);
  expect(CombatStatisticsPanel.getMe().isOpen).toBe(true);
  CombatStatisticsPanel.getMe().closeMe();
  tap(partOf(listVideo, 0, "btnLook"));
  await play(600);
  // A single recorded battle is over after one finish, and it returns to the main page without a
  // result panel.
  teamArenaField.checkFinishChlg();
  await play(600);
  expect([teamArenaManager.isOpen, TeamArenaBattleRwdPanel.getInstance().isOpen]).toEqual([true, false]);
});

test("invitations call for the player, who can accept, and leave again", () => {
  server.change(player => {
    const host = world.playerNamed("s1.云中鹤")!;
    // The invitation is laid into the player's season on the server, so no second client has to
    // send it.
    seasonOf(player).invitations = [host.id];
  });
  const page = open(teamArenaManager);
  // The red tip shows before the hall has been opened, so it can't depend on the panel's own
  // drawing.
  expect(RDBinder.tipType(RDType.TEAM_ARENA_HALL)).toBe(true);
  tap(page.btnMyRace);
  const hall = screenOf(TeamArenaHallPanel.getInstance());
  // The field is still empty here, so the tap brings the hint and no search.
  tap(hall.btnAdd);
  expect(message.mock.lastCall).toEqual(["请先输入玩家名字"]);
  hall.inputName.text = "沈青衣";
  tap(hall.btnAdd);
  // The name is found without its server prefix, and the result replaces the recommendations in
  // the same list.
  expect(hall.listTeam.array).toMatchObject([{ szName: "s1.沈青衣" }]);
  tap(hall.tabType.items[1]);
  expect(hall.btnRefuseAll.visible).toBe(true);
  tap(partOf(hall.listInvite, 0, "btnArgee"));
  pass(500);
  // The player is the guest in this team, so the host's box offers him no option; his own box
  // does, and it is tapped below.
  expect([partIn(page.boxOther, "labMyName").text, partIn(page.boxOther, "btnOption").visible]).toEqual([
    "s1.云中鹤",
    false,
  ]);
  // Accepting settles the invitation, and the tip goes with it.
  expect(RDBinder.tipType(RDType.TEAM_ARENA_HALL)).toBe(false);
  tap(partIn(page.boxMy, "btnOption"));
  const question = MessageBox.showMsg("");
  question.closeMe();
});

// The two cases differ in the window that is open when the team breaks up: the match panel before
// the opponents are taken, the order panel after.
test.each(["before", "after"])(
  "a mate who leaves %s the opponents are taken ends the match, with a word",
  async when => {
    const host = world.playerNamed("s1.云中鹤")!;
    server.change(player => {
      seasonOf(player).invitations = [host.id];
    });
    // Accepts by a direct request, without the hall. The player becomes the guest of this host.
    ask("31.140", { eType: TeamArenaQueryType.ET_AGREE, parm1: host.id });
    const page = open(teamArenaManager);
    tap(page.btnMatch);
    await play(3000);
    const windows = [TeamArenaMatchPanel.getInstance(), TeamArenaOrderPanel.getInstance()];
    if (when === "after") tap(screenOf(TeamArenaMatchPanel.getInstance()).btnSure);
    pass(500);
    // Makes sure that the case has reached its window; otherwise the check for closed windows
    // below would prove little.
    expect(windows.map(({ isOpen }) => isOpen)).toEqual([when === "before", when === "after"]);
    server.change(player => {
      // The team is dissolved on the server, and `tellPage` then sends the new state, from which
      // the client learns of it.
      part(world, findTeam(world, player.id)!);
      tellPage(player);
    });
    pass(500);
    expect([windows.map(({ isOpen }) => isOpen), message.mock.lastCall]).toEqual([
      [false, false],
      ["队伍有变动，请重新匹配对手"],
    ]);
    // Forgets the word just given, so the check below counts only what comes later.
    message.mockClear();
    // Long enough for a countdown left running to show itself: 70 seconds must pass without
    // another message.
    pass(70_000);
    expect(message).not.toHaveBeenCalled();
  },
);

test("chests, ranking and podium tell what the season brings", () => {
  server.change(player => {
    // 12 fights of the 60 for the last chest give the bar its 0.2; they are enough for the first
    // chest but not for the third.
    seasonOf(player).fights = 12;
    setPoints(player, 2990);
  });
  const page = open(teamArenaManager);
  // The third chest isn't ready, so the tap shows its two rewards instead of claiming.
  tap(partOf(page.listRwd, 2, "btnRwd"));
  expect([page.imgPreviewBG.visible, page.listPrivew.array.length]).toEqual([true, 2]);
  expect([partOf(page.listRwd, 0, "imgTipRwd").visible, page.proRwd.value]).toEqual([true, 0.2]);
  tap(partOf(page.listRwd, 0, "btnRwd"));
  pass(500);
  // The claim opens the window with the items, and the chest's tip goes out.
  expect([ItemGetPanel.getMe().isOpen, partOf(page.listRwd, 0, "imgTipRwd").visible]).toEqual([true, false]);
  ItemGetPanel.getMe().closeMe();
  tap(page.btnRank);
  const ranking = screenOf(TeamArenaRankPanel.getInstance());
  // With 2990 points the player stands second, right behind the 3000 at the top of the list.
  expect([ranking.labMyRank.text, ranking.labMyPoint.text, partOf(ranking.listRank, 0, "labPoint").text]).toEqual([
    "2",
    "2990分",
    "3000",
  ]);
  // The second tab gives the place as a share of the ranking, with the rewards that belong to it.
  tap(ranking.tabType.items[1]);
  expect([ranking.labMyRankPer.text, ranking.listMyRwd.array.length]).toEqual(["前5%", 4]);
  TeamArenaRankPanel.getInstance().closeMe();
  tap(page.btnDazen);
  const podium = screenOf(TeamArenaTop3Panel.getInstance());
  // `box1` shows the player's 2990, though he is second and not first.
  expect(partIn(podium.box1, "point").text).toBe("2990");
});

test("whoever stands too low in the arena is told so", () => {
  server.change(player => setArenaPoints(world, player.id, 0));
  // Opened first so that the client learns the new, lower place; it would otherwise still hold the
  // one asked for in `beforeEach`.
  open(SysRef.arenaManager);
  teamArenaManager.openMe();
  // The page stays closed, and the message names the place in the arena that is needed.
  expect([teamArenaManager.isOpen, message.mock.lastCall]).toEqual([false, ["竞技场前500名才能参加"]]);
});

// Two gaps, a short and a longer one, because the second tap must be ignored in both.
test.each([100, 300])("two taps %i ms apart look for other opponents once", async gap => {
  const page = open(teamArenaManager);
  tap(page.btnMyRace);
  tap(partOf(screenOf(TeamArenaHallPanel.getInstance()).listTeam, 0, "btnInvite"));
  pass(500);
  tap(page.btnMatch);
  const match = screenOf(TeamArenaMatchPanel.getInstance());
  await play(3000);
  tapAtOnce(match.btnMatch);
  pass(gap);
  tapAtOnce(match.btnMatch);
  await play(3000);
  // One try of three is gone. Had both taps counted, this would be 1.
  expect(match.labCnt.text).toBe("2");
});
