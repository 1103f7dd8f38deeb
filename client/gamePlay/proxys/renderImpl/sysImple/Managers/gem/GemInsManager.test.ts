/*
 * Plays the gem dungeon through its screens against a joined server, and checks texts, reminders,
 * messages and progress. The server, the dungeon's manager and the message spy are shared by all
 * tests, so each test begins with send, which gives the player a level and a line-up. clear wins a
 * stage by way of fight, while pass and play move the time on.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { gemDungeon } from "#server/features/gemDungeon";
import { gems } from "#server/features/gems/gems";
import { ADVENTURE, lineUpsOf, tellScores } from "#server/features/heroes/formations";
import { role } from "#server/features/role";
import { treasureHunts } from "#server/features/treasureHunts/treasureHunts";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { answer, ask, day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import "../combat/CombatInfoManager";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import "../curio/CurioTreaManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { GemChapterPanel } from "./GemChapterPanel";
import { GemDailyRwdPanel } from "./GemDailyRwdPanel";
import { GemFightPanel } from "./GemFightPanel";
import { GemFormat } from "./GemFormat";
import "./GemInsField";
import "./GemInsManager";
import { GemInsRetPanel } from "./GemInsRetPanel";
import "./GemManager";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, gems, gemDungeon, treasureHunts);
startAvatars();
standIn({ autoHuntingManager: { openMe: vi.fn(), closeMe: vi.fn() } });
tell("baseLoadingOk");
const { gemInsManager: dungeon, combatInfoManager } = SysRef;
const message = vi.spyOn(SendMsgTools, "message");

// a page never has two players; each test brings another one
beforeEach(() => {
  // The manager outlives each test, so the stars of the player before would otherwise count for
  // the next one.
  Reflect.get(dungeon.progress, "_comData").clear();
  dungeon.chapter = 0;
});

/** Two of each camp below the sun, so that most stages give two stars. */
function send(lev: number): void {
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 45);
    const forms = [10412, 20412, 30412, 10312, 20312, 30312];
    // The heroes' level decides the battles here: tests that win send 300, the one that loses
    // sends 1.
    setLineUp(player, ADVENTURE, forms, { lev, insqua: 12 });
    tellScores(player);
  });
}

const ui = () => screenOf(dungeon);
const DOT = 37000;

/**
 * Needs the fight panel open with a stage chosen. It saves the line-up, checks that the starting
 * battle has closed both screens, and skips to the result, whether won or lost.
 */
async function fight(): Promise<void> {
  tap(screenOf(GemFightPanel.getMe()).btnCha);
  pass(600);
  tap(screenOf(GemFormat.getMe()).btnSave);
  await play(3000);
  expect([dungeon.isOpen, GemFormat.getMe().isOpen]).toEqual([false, false]);
  combatInfoManager.disContinue = false;
  tap(combatInfoManager.view!.btnSkip);
  await play(600);
}

async function clear(stage: number): Promise<void> {
  // The cast only satisfies the type; stage 2 still taps box2.
  tap(ui()[`box${stage as 0}`]);
  pass(600);
  await fight();
  // This panel comes only after a victory, so clear can't be used for a battle that is lost.
  tap(screenOf(GemInsRetPanel.getMe()).btnNext);
  pass(1000);
}

/** Looks at what has come, and closes it. */
function takeItems(): void {
  expect(screenOf(ItemGetPanel.getMe()).listRwd.array.length).toBeGreaterThan(0);
  ItemGetPanel.getMe().closeMe();
  pass(600);
}

/** What a stage asks for, and what of it is still missing. */
function lacking(stage: number) {
  // Opens the fight panel only to read its conditions, and closes it so that the caller is back at
  // the dungeon.
  tap(ui()[`box${stage as 0}`]);
  pass(600);
  const conditions = screenOf(GemFightPanel.getMe()).listCon.array as { isMet: boolean }[];
  GemFightPanel.getMe().closeMe();
  pass(600);
  return { conditions, missing: conditions.filter(({ isMet }) => !isMet) };
}

test("three stars may take several victories, and stages are cleared for the first time three times a day", async () => {
  send(300);
  open(dungeon);
  pass(600);
  expect([ui().labStageName.text, RDBinder.hasSender(dungeon, DOT)]).toEqual(["洞口", true]);
  tap(ui().box1);
  expect(message).toHaveBeenLastCalledWith("请通关前置关卡");
  for (const stage of [0, 1, 2]) await clear(stage);
  // Three first victories use up the day's three. They brought 7 stars, and 3 is the mark of the
  // first chest, which is still unclaimed.
  expect([dungeon.isOpen, ui().labLeft.text, ui().labStar.text]).toEqual([true, "0", "7/3"]);
  // The fourth stage can be opened and looked at; only the challenge is refused.
  tap(ui().box3);
  pass(600);
  tap(screenOf(GemFightPanel.getMe()).btnCha);
  expect(message).toHaveBeenLastCalledWith("今日首通次数已用完，明天再来");
  GemFightPanel.getMe().closeMe();
  pass(600);

  // another line-up earns what the first one lacks; it doesn't count as a first victory
  const { conditions, missing } = lacking(0);
  expect([conditions.length, missing.length > 0]).toEqual([3, true]);
  server.change(player => {
    const { heroes } = lineUpsOf(player)[ADVENTURE];
    const more = [30312, 40312].map(form => player.heroes.add(form, { lev: 300, insqua: 12 }).cardonlyid);
    // The newcomers replace the first two heroes, and their index serves as position, so they
    // stand at 0 and 1.
    heroes.splice(0, 2, ...more.map((id, pos) => ({ id, pos })));
    tellScores(player);
  });
  await clear(0);
  // Compares with the count before, since the new heroes need not earn every star that was
  // missing.
  expect(lacking(0).missing.length).toBeLessThan(missing.length);

  pass(day);
  expect([ui().labLeft.text, RDBinder.hasSender(dungeon, DOT)]).toEqual(["3", true]);
});

test("whoever has all stars on the bar is at its end, also with chests to open", () => {
  send(300);
  const stages: Map<number, number> = Reflect.get(dungeon.progress, "_comData");
  // Each stage keeps its stars as bits, so 0b111 is three stars and six stages make 18. No chest
  // is claimed, yet the label must not fall back to the first mark.
  for (let stage = 1; stage <= 6; stage++) stages.set(stage, 0b111);
  open(dungeon);
  expect([dungeon.progress.curStarCnt, ui().labStar.text]).toEqual([18, "18/18"]);
});

test("a claimed reward counts before the dungeon is told anew", () => {
  send(300);
  const { progress } = dungeon;
  // parm1 is the kind of claim as in GemInfoType: the daily reward, the chest for 3 stars, and
  // chapter 2. Only the answers arrive, so the client has to note the claims from them.
  for (const [parm1, parm2] of [
    [1, 1],
    [2, 3],
    [3, 2],
  ])
    answer("2.6", { maincmd: 13, subcmd: 16, code: 1, parm1, parm2 });
  expect([progress.dailyGet, progress.starLog, progress.isChapterClaimed(2)]).toEqual([1, [3], true]);
});

test("stars bring rewards once and every day", async () => {
  send(300);
  open(dungeon);
  pass(600);
  for (const stage of [0, 1, 2]) await clear(stage);
  // The stars are enough for a daily reward, but the chapter isn't perfect yet, so only the first
  // tab has a tip.
  expect([RDBinder.tipType(RDType.GEM_INS_TAB1), RDBinder.tipType(RDType.GEM_INS_TAB2)]).toEqual([true, false]);
  tap(ui().btnDailyRwd);
  pass(600);
  const row = (list: { cells: readonly object[] }) => partsOf<{ btn: ScaleButton }>(list.cells[0] as Container).btn;
  tap(row(screenOf(GemDailyRwdPanel.getMe()).listRwd));
  pass(600);
  expect([GemDailyRwdPanel.getMe().isOpen, RDBinder.tipType(RDType.GEM_INS_TAB1)]).toEqual([false, false]);
  takeItems();
  tap(ui().listStar.cells[0]);
  pass(600);
  takeItems();
  // With the chest for 3 stars claimed, the bar goes on to the mark at 6.
  expect(ui().labStar.text).toBe("7/6");
  // Sent past the screens, which wouldn't offer these claims, to see the server itself refuse a
  // second claim and an imperfect chapter.
  ask("13.15", { opttype: 2, param1: 3 });
  pass(100);
  expect(message).toHaveBeenLastCalledWith("奖励已领取");
  ask("13.15", { opttype: 3, param1: 1 });
  pass(100);
  expect(message).toHaveBeenLastCalledWith("本章尚未完美通关");
  tap(ui().labStage);
  pass(600);
  tap(screenOf(GemChapterPanel.getMe()).listChapter.cells[1]);
  expect(message).toHaveBeenLastCalledWith("请通关前置章节");
  GemChapterPanel.getMe().closeMe();
  tap(ui().btnDailyRwd);
  pass(600);
  // A function, because the button has to be read again after the new day has reached the open
  // panel.
  const today = () => row(screenOf(GemDailyRwdPanel.getMe()).listRwd).disabled;
  expect(today()).toBe(true);
  pass(day);
  expect(today()).toBe(false);
});

test("whoever loses isn't reminded until tomorrow", async () => {
  send(1);
  open(dungeon);
  pass(600);
  tap(ui().box0);
  pass(600);
  await fight();
  expect(ChlgFailPanel.getMe().isOpen).toBe(true);
  pass(1000);
  // The defeat has set the manager's tip to false, which silences the reminder although first
  // victories are left; the next day brings it back.
  expect(RDBinder.hasSender(dungeon, DOT)).toBe(false);
  pass(day);
  expect(RDBinder.hasSender(dungeon, DOT)).toBe(true);
});
