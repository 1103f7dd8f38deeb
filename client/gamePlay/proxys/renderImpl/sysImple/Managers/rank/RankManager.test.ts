/*
 * Plays the ranking screens against a joined server and checks what the player and a second one,
 * the rival, see and are told. The tests share one world, and what they change stays: levels,
 * heroes and claimed milestones carry over, so their order matters. Most steps go the same way:
 * change something on the server, open a screen or switch its tab, let time pass, then read the
 * cells. Where the server wouldn't send a certain answer by itself, the test hands it to the
 * client directly.
 */
import { expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { type Player, RankKind, rank, WealthType } from "#server/feature";
import { ADVENTURE, lineUpsOf, tellScores } from "#server/features/heroes/formations";
import { giveTitle, titles } from "#server/features/looks/titles";
import { role } from "#server/features/role";
import { settings } from "#server/features/settings";
import { bestHeroes } from "#server/features/social/bestHeroes";
import { crossServer } from "#server/features/social/crossServer";
import { milestones } from "#server/features/social/milestones";
import { rankings } from "#server/features/social/rankings";
import { climbTo } from "#server/features/tower";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, ask, pass, screenOf, standIn, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { CardInfo } from "../arena/CardInfo";
import "../card/format/CardFormatManager";
import "../funcOpen/FuncOpenManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import type { CardRankGrid } from "./CardRankGrid";
import "./RankCrossServerManager";
import { RankDetailTip } from "./RankDetailTip";
import "./RankEntranManager";
import "./RankManager";
import "./RankRewardManager";
import { RankType } from "./RankType";

/**
 * Kinds of milestones, as openWithType takes them, not kinds of rankings: combat power is 4 here,
 * while its ranking is RankType.CP, which is 1.
 */
const [POWERS, LEVELS, FLOORS] = [4, 3, 2];
/** The first milestone of combat power: 15,000. */
const FIRST_POWER = 41;

startScreens();
const server = joinWorld(role, settings, ...heroFeatures, titles, bestHeroes, milestones, rankings, crossServer);
tell("baseLoadingOk");
Object.assign(LoginInfo, { loginRole: server.player.role.name });
const message = vi.spyOn(SendMsgTools, "message");
/**
 * Taking the calls out with splice means that each reading gives only the messages since the last
 * one.
 */
const told = (): string[] => message.mock.calls.splice(0).map(([text]) => text);
/**
 * The first two are registered by provideManager when their modules load, which the bare imports
 * above see to.
 */
const { rankManager: leaderboard, rankRewardManager: rewards, rankentranManager: door } = SysRef;

const rival = server.join("晚霞");
server.change(() => {
  // Level 9 lies above 8, the level at which the novice of a later test gets his dot, so the
  // rankings are open to both.
  for (const { player } of [server, rival]) player.wallet.set(WealthType.LEVEL, 9);
});

/**
 * One string for each cell, its labels joined by a space: the names "name" and "lev" give "s1.晨星
 * 12".
 */
const read = (cells: readonly Container[], ...names: string[]): string[] =>
  cells.map(cell => names.map(name => partsOf<Record<string, Label>>(cell)[name].text).join(" "));

/** Both have somebody in front, and the player is stronger by far. */
function compete(): void {
  // The rival keeps the default card 20305 at level 21; the test of the hero rankings expects
  // exactly these two numbers.
  grow(rival.player, 21);
  // This card has to be of the same element as the rival's, since that test looks for both players
  // in one list.
  grow(server.player, 140, 20310);
}

/** A hero of his grows and fights in front. */
function grow(player: Player, lev: number, cardid = 20305): void {
  server.change(() => {
    // Only a player without heroes gets a new one; growing again changes the same hero, even into
    // another card.
    const [hero = player.heroes.add(cardid)] = player.heroes.all;
    Object.assign(hero, { lev, cardid, insqua: 6 });
    player.heroes.tell(hero);
    lineUpsOf(player)[ADVENTURE].heroes = [{ id: hero.cardonlyid, pos: 1 }];
    player.atEnd(tellScores);
  });
}

test("a rise in strength moves a player up the ranking, and opens a milestone for everybody", () => {
  grow(server.player, 20);
  grow(rival.player, 21);
  leaderboard.openByMainType(1);
  const ui = screenOf(leaderboard);
  const look = () => [...read(ui.listRank.cells, "name"), ui.labRank.text];
  expect(look()).toEqual(["s1.晚霞", "s1.晨星", "2"]);
  expect(ui.imgTipCP.visible).toBe(false);

  grow(server.player, 140, 20310);
  // The list is asked for anew only when a tab is selected, and choosing the current tab again
  // wouldn't count as a change. The detour by index 2, the levels, makes select run for combat
  // power once more.
  ui.tabRank1.selectedIndex = 2;
  ui.tabRank1.selectedIndex = 0;
  pass(100);
  expect(look()).toEqual(["s1.晨星", "s1.晚霞", "1"]);
  door.sendRankRedHotMsg();
  pass(100);
  // The first two dots are lit from the same set of claimable rankings: one for the tab of combat
  // power, one for the ranking that is shown.
  expect([ui.imgTipCP.visible, ui.imgTipRwd.visible, RDBinder.tipType(RDType.RANK_PROG)]).toEqual([true, true, true]);

  // also for those who are weaker
  const heard = rival.hear();
  expect(heard).toContainEqual(["2.2", expect.objectContaining({ type: 36, finalValue: 1 })]);
  // The rival has no screen here, so his claim goes out as a bare message, and the body of the
  // first "2.6" after it is the result.
  const claim = () => {
    rival.ask("28.1", { opttype: 0, chartachindex: FIRST_POWER });
    return rival.hear().find(([id]) => id === "2.6")?.[1];
  };
  // Read before both claims: two are sent, but the wallet may grow by 20 only, so 100 would become
  // 120 and not 140.
  const ingots = rival.player.wallet.get(WealthType.YB);
  expect(claim()).toMatchObject({ code: 0, parm2: FIRST_POWER });
  expect(claim()).toMatchObject({ code: 1 });
  expect(rival.player.wallet.get(WealthType.YB)).toBe(ingots + 20);
});

test("the reward of a milestone is claimed with a press, once; others stand open", () => {
  compete();
  rewards.openWithType(POWERS);
  const ui = screenOf(rewards);
  // A tip is visible while somebody has reached the milestone and the player hasn't claimed it, so
  // counting tips counts open rewards.
  const reached = () => ui.listRank.cells.map(cell => partsOf<{ tip: Container }>(cell).tip.visible);
  expect([read(ui.listRank.cells, "labName")[0], reached()[0]]).toEqual(["s1.晨星", true]);
  const before = reached().filter(Boolean).length;
  const { rwds } = partsOf<{ rwds: Container }>(ui.listRank.cells[0]);
  tap(rwds, rwds);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(1000);
  expect([told(), reached().filter(Boolean).length]).toEqual([["领取成功"], before - 1]);
  // Claimed milestones are sorted behind the others. The one just claimed has moved from the first
  // row to the last, which may lie outside the visible part.
  ui.listRank.scrollTo(ui.listRank.array.length - 1);
  expect(ui.listRank.array.at(-1)).toMatchObject({ tpl: { id: FIRST_POWER }, hasGet: true });

  // Nobody has reached this one, so the server refuses and the player gets a message in place of a
  // reward.
  ask("28.1", { opttype: 0, chartachindex: 48 });
  expect(told()).toEqual(["还没有人达成这个目标"]);
});

test("dots tell of milestones from the level on at which the rankings open, and stay when somebody reaches more", () => {
  compete();
  const novice = server.join("新月");
  // Hearing also uses up what was heard, so each call returns only newer messages and the exact
  // lists below hold one entry each.
  const dots = () => novice.hear().filter(([id, body]) => id === "2.2" && Reflect.get(body, "type") === 36);
  expect(dots()).toMatchObject([["2.2", { finalValue: 0 }]]);
  server.change(() => novice.player.wallet.set(WealthType.LEVEL, 8));
  expect(dots()).toMatchObject([["2.2", { finalValue: 1 }]]);

  leaderboard.openByMainType(1);
  const { imgTipCP } = screenOf(leaderboard);
  // The player has claimed the first milestone of power in the test before, but others of that
  // kind are still open and keep the dot lit.
  expect(imgTipCP.visible).toBe(true);
  // The second round puts the rival back to 0, and the test of the stage ranking below relies on
  // that: it expects the player there alone.
  for (const stage of [6, 0]) server.change(() => rank(rival.player, RankKind.STAGE, stage));
  expect(imgTipCP.visible).toBe(true);
});

test("the tower's milestones wait in its own ranking", () => {
  server.change(() => climbTo(rival.player, 5, 30));
  rewards.openWithType(FLOORS);
  const { listRank } = screenOf(rewards);
  // The second milestone has nobody yet, so its row shows the text for an empty place.
  expect(read(listRank.cells, "labName").slice(0, 2)).toEqual(["s1.晚霞", "虚位以待"]);
});

test("everybody who has reached a milestone is told, in their order", () => {
  server.change(player => player.wallet.set(WealthType.LEVEL, 12));
  // The pause sets the two moments apart. The player comes first with level 12 although the rival
  // has 30, because the list goes by time and not by level.
  pass(5000);
  server.change(() => rival.player.wallet.set(WealthType.LEVEL, 30));
  rewards.openWithType(LEVELS);
  const ui = screenOf(rewards);
  tap(partsOf<{ scaBtnLook: Container }>(ui.listRank.cells[0]).scaBtnLook);
  const { listRank } = screenOf(RankDetailTip.getMe());
  expect(read(listRank.cells, "name", "lev")).toEqual(["s1.晨星 12", "s1.晚霞 30"]);
});

test("an answer for another tab isn't shown, but its places get their numbers", () => {
  leaderboard.openWithIndex(RankType.STAGE);
  const ui = screenOf(leaderboard);
  expect([ui.tabRank1.selectedIndex, ui.listRank.array.length, ui.labVal.text]).toEqual([1, 0, "0关"]);
  // Without retmsgValid the manager would drop the answer before looking at its kind.
  const rows = (_type: number) => ({ retmsgValid: true, _type, info: [{ szName: "s1.晚霞", dwValue: 5 }] });
  // LEVEL and ROSE are kept under their own kinds, and ENDLESS is dropped because its places come
  // from the tower. None of them is the open kind.
  for (const kind of [RankType.LEVEL, RankType.ENDLESS, RankType.ROSE]) answer("16.2", rows(kind));
  // A level change draws the screen again, which would bring up places stored under the wrong
  // kind.
  tell("masterLevelChange", { finalValue: 12 }, true);
  expect(ui.listRank.array).toEqual([]);
  answer("16.2", rows(RankType.STAGE));
  expect(ui.listRank.array).toMatchObject([{ type: RankType.STAGE, rank: 1, dwValue: 5 }]);

  // whoever opens the same tab again sees what has changed since
  leaderboard.closeMe();
  pass(1000);
  server.change(player => rank(player, RankKind.STAGE, 7));
  // The tab still stands at index 1, so setting it would trigger nothing; afterOpen calls select
  // itself, and the answer replaces the kept row with value 5.
  leaderboard.openWithIndex(RankType.STAGE);
  screenOf(leaderboard);
  expect(read(ui.listRank.cells, "name", "val")).toEqual(["s1.晨星 7关"]);
});

test("each element has a ranking of heroes, and a press shows the hero himself", () => {
  compete();
  // The card panel is replaced by a stub that only records what it was asked to show.
  const showCard = vi.spyOn(CardInfo.getMe(), "showCard").mockImplementation(() => {});
  leaderboard.openByMainType(2);
  const ui = screenOf(leaderboard);
  const { camp } = server.player.heroes.formOf(server.player.heroes.all[0]);
  // Tabs and kinds differ in order, water (8) standing before fire (7), so the index is looked up:
  // kind 7 gives tab 1.
  ui.tabRank2.selectedIndex = [RankType.WATER, RankType.FIRE, 9, 10, 11, 12].indexOf(RankKind.CAMPS + camp);
  pass(100);
  expect(read(ui.listRank5.cells, "name")).toEqual(["s1.晨星", "s1.晚霞"]);
  const { card } = partsOf<{ card: CardRankGrid }>(ui.listRank5.cells[1]);
  // Drops the requests made by opening and switching tabs, so that only the one from the press is
  // left to compare.
  takeRequests();
  tap(partsOf<{ icon: Container }>(card).icon);
  pass(100);
  expect(takeRequests()).toEqual([["16.13", { nType: RankKind.CAMPS + camp, userOnlyId: rival.player.id }]]);
  expect(showCard.mock.lastCall).toMatchObject([{ display: { cardid: 20305, cardlev: 21 }, tpl: {} }]);
});

test("across servers there are players and guilds, but no ladder yet", () => {
  compete();
  const cross = SysRef.rankCrossServerManager;
  server.change(() => giveTitle(rival.player, 1));
  rival.ask("13.2", { titleId: 1 });
  cross.openWithIndex(1);
  const ui = screenOf(cross);
  expect([ui.box0, ui.box1].map(({ dataSource }) => dataSource?.titleId)).toEqual([0, 1]);
  expect([...read(ui.ListScore.cells, "name"), ui.labRank.text]).toEqual(["s1.晨星", "s1.晚霞", "1"]);
  // here his name may have another form than at home
  const places = [
    { onlyId: 99, szName: "s2.云中鹤", val1: 6 },
    { onlyId: server.player.id, szName: "s1-晨星", val1: 5 },
  ];
  // The player's own place is found by id, as the name is written differently here; his entry is
  // the second, hence rank 2.
  answer("31.85", { infos: places });
  expect(ui.labRank.text).toBe("2");
  ui.tabRank2.selectedIndex = 0;
  pass(100);
  const mine = [ui.myClanRank, ui.myClanName, ui.myClanLevel, ui.myClanMember, ui.myClanScore];
  expect(mine.map(({ text }) => text)).toEqual(["未上榜", "未加入公会", "0", "0", "0"]);
  const baseInfo = { strClanName: "s2.青云阁", strClanMasterName: "s2.云中鹤", scoreVal: 5000 };
  // The second guild has no bodyid: it is listed all the same, but its box stays empty. Rows show
  // the guild's name, boxes that of its master.
  answer("31.83", { infos: [{ baseInfo, bodyid: 70 }, { baseInfo }] });
  expect([read(ui.listRank.cells, "name"), read([ui.box0, ui.box1], "name")]).toEqual([
    ["s2.青云阁", "s2.青云阁"],
    ["s2.云中鹤", "虚位以待"],
  ]);
  ui.tabRank2.selectedIndex = 2;
  pass(100);
  expect([ui.selfRank.text, ui.selfScore.text]).toEqual(["未上榜", "未加入"]);
  // of robots a server may tell only the number
  const [{ id: botid, name }] = TplTable.getTbl("mydb_tiantijiqiren_tbl_utf8").getTplUnits();
  const stranger = { onlyid: 99, name: "s2.云中鹤", fightscore: 6000 };
  standIn({ ladderManager: { myScore: 40 } });
  // Places follow the order of the entries: the robot is first, with its name looked up in the
  // table, and the player second.
  answer("31.86", { simpleranks: [{ botid }, { ...stranger, onlyid: server.player.id, name: "s1.晨星" }, stranger] });
  expect([...read(ui.ListLadder.cells, "name"), ui.selfRank.text]).toEqual([name, "s1.晨星", "s2.云中鹤", "2"]);
});
