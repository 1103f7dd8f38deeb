/*
 * Plays the arena as a player would, from the list of opponents through battles, results, records,
 * chests and ranking, with the server's features joined to the client. The manager and the battle
 * field are taken once and shared by all tests, so what one test leaves behind can reach the next.
 * Time is moved on by pass, and by play where a battle runs. To stage messages in an unusual
 * order, isLate holds back the server's own answers while answer hands the client one directly.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { arena } from "#server/features/arena/arena";
import { seasonOf } from "#server/features/arena/fights";
import { battles } from "#server/features/battles";
import { mall } from "#server/features/mall";
import { replays } from "#server/features/replays/replays";
import { role } from "#server/features/role";
import { profiles } from "#server/features/social/profiles";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { answer, day, liveIn, open, pass, screenOf, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/format/CardFormatManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import { GoodTips } from "../shop/GoodTips";
import "../shop/ShopManager";
import { OperType } from "../video/OperType";
import "../video/VideoManager";
import { ArenaChaRecord } from "./ArenaChaRecord";
import "./ArenaManager";
import { ArenaRankPanel } from "./ArenaRankPanel";
import { ArenaRetPanel } from "./ArenaRetPanel";
import { ArenaTop3Panel } from "./ArenaTop3Panel";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, replays, mall, profiles, arena);
startAvatars();
const message = vi.spyOn(SendMsgTools, "message");
const { arenaManager, arenaField } = SysRef;

beforeEach(() => {
  server.change(player => {
    const { wallet } = player;
    // Level 10 is the least that the arena lets in; the test for younger players lowers it to 9.
    wallet.set(WealthType.LEVEL, 10);
    setLineUp(player, 1, [70307, 30407, 10205, 30607], { lev: 60, insqua: 2 });
  });
});

/** A part of a list's cell. */
const partOf = (list: List, cell: number, name: string) =>
  partsOf<Record<string, Button & Label>>(list.cells[cell])[name];
/**
 * Invisible cells give an empty array, which flatMap drops, so only rows in use are read.
 */
const textsOf = (list: List, name: string) =>
  list.cells.flatMap((cell, index) => (cell.visible ? String(partOf(list, index, name).text) : []));

test("a player beats an opponent, rises, and watches the fight again", async () => {
  const page = open(arenaManager);
  expect([SysRef.pvpParent.isOpen, page.labMyRank.text, page.labMyScore.text]).toEqual([true, "暂无", "1000"]);
  const powers = textsOf(page.listChaPlayer, "labCP").map(text => Number(text.replace("战力: ", "")));
  // The weakest opponent must come first, so the list is compared with a sorted copy of itself.
  expect(powers).toEqual(powers.toSorted((one, other) => one - other));
  const [name] = textsOf(page.listChaPlayer, "labName");

  tap(partOf(page.listChaPlayer, 0, "btnCha"));
  await play(1000);
  expect(arenaField.isOpen).toBe(true);
  // Ends the battle here instead of waiting until it has been played out.
  arenaField.checkFinishChlg();
  await play(600);
  const result = screenOf(ArenaRetPanel.getMe());
  // The win brings 20 points, which lifts the score from 1000 to 1020.
  expect([result.labRivalName.text, result.labCP.text, result.labArrow.text]).toEqual([name, "1020", "20"]);
  tap(result.btnReturnArena);
  pass(500);
  expect([arenaManager.isOpen, Number(page.labMyRank.text) > 0, page.labMyScore.text]).toEqual([true, true, "1020"]);

  tap(page.btnRecord);
  const { listRecord } = screenOf(ArenaChaRecord.getMe());
  const sides = ["boxMyInfo", "boxRivalInfo"].map(side => partsOf<{ labChange: Label }>(partOf(listRecord, 0, side)));
  // The rival loses as many points as the player gains.
  expect(sides.map(({ labChange }) => labChange.text)).toEqual(["积分+20", "积分-20"]);
  tap(partOf(listRecord, 0, "btnLook"));
  await play(600);
  expect([arenaField.isOpen, arenaField.isReplay]).toEqual([true, true]);
  arenaField.checkFinishChlg();
  await play(600);
  // A replay leads back to where it was started: the arena with the records open above it.
  expect([arenaField.isOpen, arenaManager.isOpen, ArenaChaRecord.getMe().isOpen]).toEqual([false, true, true]);
});

test("the result of a fight that ran unseen doesn't end the old one that he watches", async () => {
  const { listChaPlayer } = open(arenaManager);
  tap(partOf(listChaPlayer, 0, "btnCha"));
  await play(1000);
  // The player leaves for the home screen while his first fight still runs.
  SysRef.funEntranceManager.changeUI2HomeMode();
  // The same fight is started again as a replay, so its first run and the replay overlap.
  SysRef.combatChlgManager.handleChlgCombat(arenaField.lastChlgInfo!, false, OperType.VIDEO);
  await play(1500);
  // This result belongs to the unseen run; leaving it must close the panel alone and keep the
  // replay on the screen.
  tap(screenOf(ArenaRetPanel.getMe()).btnExit);
  await play(600);
  expect([ArenaRetPanel.getMe().isOpen, arenaField.isWatched, arenaField.isOpen]).toEqual([false, true, true]);
});

test("no opponent gives way to another under a finger: all are gone until the next ones come", () => {
  const { listChaPlayer } = open(arenaManager);
  arenaManager.closeMe();
  pass(500);
  server.isLate = true;
  open(arenaManager);
  // askPage empties the list before its request goes out, so this counts 0 although five opponents
  // are known.
  const shown = [listChaPlayer.array.length];
  // a server that has none yet leaves him those that he knows
  answer("16.7", { thecode: 1 });
  shown.push(listChaPlayer.array.length);
  server.isLate = false;
  pass(500);
  expect([...shown, listChaPlayer.array.length]).toEqual([0, 5, 5]);
});

test("without a free challenge a ticket is bought first, and fights that are skipped end at once", async () => {
  server.give("701002_100");
  // the refresh button rests for so long when a test before this one has pressed it
  pass(5000);
  const page = open(arenaManager);
  tap(page.checkSkip);
  // At level 10 with no ten fights this season, the tap brings only the refusal and the box stays
  // empty.
  expect([message.mock.lastCall, page.checkSkip.selected]).toEqual([["50级前需每周挑战10场才可跳过"], false]);
  server.change(player => {
    seasonOf(player).fights = 10;
  });
  // The client judges by the number of fights in the last message, so the page has to be asked for
  // again before skipping is allowed.
  tap(page.btnRefresh);
  tap(page.checkSkip);
  expect([arenaManager.skip, page.btnRefresh.label, page.btnRefresh.disabled]).toEqual([true, "05秒", true]);
  // Uses up the five free challenges of the day. As fights are skipped, the field stays closed and
  // the result opens straight away.
  for (let free = 0; free < 5; free++) {
    tap(partOf(page.listChaPlayer, 0, "btnCha"));
    pass(500);
    expect([arenaField.isOpen, ArenaRetPanel.getMe().isOpen]).toEqual([false, true]);
    tap(screenOf(ArenaRetPanel.getMe()).btnExit);
    pass(500);
  }
  // The sixth challenge finds neither a free try nor a ticket, so the offer to buy one opens
  // instead of a result.
  tap(partOf(page.listChaPlayer, 0, "btnCha"));
  expect([GoodTips.getMe().isOpen, ArenaRetPanel.getMe().isOpen]).toEqual([true, false]);
  tap(screenOf(GoodTips.getMe()).btnBuy);
  pass(500);
  // Of the 100 given at the start 80 are left, so the ticket cost 20. The challenge went on by
  // itself after the purchase, without another tap on the opponent.
  expect([world.data.wealth.getNumByType(WealthType.YB), ArenaRetPanel.getMe().isOpen]).toEqual([80, true]);
  pass(500);
  tap(screenOf(ArenaRetPanel.getMe()).btnExit);
  pass(day);
  open(arenaManager);
  // A day later the free challenges are back.
  expect(partOf(page.listChaPlayer, 0, "btnCha").label).toBe("免费挑战");
});

test("a chest shows what is in it, and any reached one claims the first", () => {
  const page = open(arenaManager);
  // No fights are counted yet for this chest, so pressing it only shows its two rewards.
  tap(partOf(page.listRwd, 2, "btnRwd"));
  expect([page.imgPreviewBG.visible, page.listPrivew.array.length]).toEqual([true, 2]);
  server.change(player => {
    // Sixteen fights reach the first two chests but not the third.
    seasonOf(player).fights = 16;
  });
  tap(page.btnRefresh);
  tap(partOf(page.listRwd, 1, "btnRwd"));
  expect(ItemGetPanel.getMe().isOpen).toBe(true);
  // The second chest was pressed, yet the first is claimed and the second still waits, because
  // rewards are taken in order.
  expect(arenaManager.chests.map(({ state }) => state)).toEqual(["claimed", "ready", "open", "open"]);
});

test("the ranking tells what places bring, and the first three can be worshipped once a day", () => {
  const page = open(arenaManager);
  tap(page.btnRank);
  const ranking = screenOf(ArenaRankPanel.getMe());
  expect(textsOf(ranking.listRank, "labRank").slice(0, 4)).toEqual(["1", "2", "3", "4"]);
  tap(ranking.tabArena.items[1]);
  // The first three places have a row each; from the fourth row on, one row stands for a range of
  // places.
  expect(textsOf(ranking.listRwd, "labRank").slice(3, 5)).toEqual(["4-10", "11-20"]);
  tap(ranking.btnClose);
  pass(500);

  tap(page.btnWorship);
  const podium = screenOf(ArenaTop3Panel.getMe());
  tap(podium.btnWorship0);
  // Worshipping the first disables his button only; the second can still be worshipped.
  expect([podium.labWorship0.text, podium.btnWorship0.disabled, podium.btnWorship1.disabled]).toEqual([
    "1",
    true,
    false,
  ]);
});

test("whoever is too young is told so", () => {
  server.change(player => player.wallet.set(WealthType.LEVEL, 9));
  // Runs after beforeEach and so overrides the level that is set there.
  arenaManager.openMe();
  expect(SysRef.pvpParent.isOpen).toBe(false);
  expect(message.mock.lastCall?.[0]).toContain("10级");
});

test("an outcome that is told before its fight waits for the end", async () => {
  const page = open(arenaManager);
  server.isLate = true;
  tap(partOf(page.listChaPlayer, 0, "btnCha"));
  // The result comes while the answer that starts the fight is still held back. The manager passes
  // it to the field's onceSeen, which has to keep it until the battle has been seen.
  answer("16.9", { iswin: true });
  server.isLate = false;
  await play(2000);
  const result = ArenaRetPanel.getMe();
  expect([arenaField.combating, result.isOpen]).toEqual([true, false]);
  arenaField.checkFinishChlg();
  await play(1000);
  expect(result.isOpen).toBe(true);
  result.closeMe();
  await play(600);
});

test("whoever has fought in vain comes back to the arena", async () => {
  const page = open(arenaManager);
  tap(partOf(page.listChaPlayer, 0, "btnCha"));
  await play(1000);
  server.isLate = true;
  arenaField.checkFinishChlg();
  // A result with an error code opens no result panel; the field is left instead, and the player
  // is back at the arena.
  answer("16.9", { thecode: 2 });
  await play(1000);
  expect([arenaField.isOpen, arenaManager.isOpen]).toEqual([false, true]);
});

test("the season ends while the player looks on", () => {
  const page = open(arenaManager);
  answer("16.7", { lefttime: 3 });
  expect([page.labTime.text, page.labTime.visible]).toEqual(["0:00:03", true]);
  // Goes past the three seconds, so that the end of the countdown draws the season again as over.
  pass(3500);
  expect([page.labDay.text, page.labTime.visible]).toEqual(["赛季已结束", false]);
});

test("a season has seven days, also when summer time ends in it", () => {
  liveIn("Europe/Berlin");
  const page = open(arenaManager);
  // Months count from 0, so this is the start of 26 October 2030, the day before the clocks go
  // back in Berlin.
  world.data.srvSysSec = new Date(2030, 9, 26).getTime() / 1000;
  // The 26th has 24 hours and the 27th has 25, together 49, so the season ends as the 28th begins.
  // Ten seconds earlier it is still the 27th, and six calendar days before that is the 21st.
  // Counting six times 24 hours back instead would shift the time of day by the extra hour.
  answer("16.7", { lefttime: 49 * 3600 });
  expect(page.labDay.text).toBe("10.21-10.27");
});
