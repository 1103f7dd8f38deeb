/*
 * Fights the world boss and buys further fights against a simulated server, with real screens and
 * battles. Before each test the player gets a level, ingots and a line-up, and the first boss's
 * event starts. `use` spends fights by bare requests, while `buy` goes through the button and its
 * question; they belong together, as the button sells only when no fight is left. Prices, chances,
 * the red dot and refusals are then read from the screens and the player's wealth.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { emWorldBossRet as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { activities, endActivity, startActivity } from "#server/features/activities/activities";
import { worldBoss } from "#server/features/activities/worldBoss";
import { battles } from "#server/features/battles";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { day, open, pass, ask as request, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { tongyongquerenkuang1UI } from "#ui/tongyongquerenkuang1UI";
import { ChlgRwdPanel } from "../../combat/result/ChlgRwdPanel";
import { MessageBox } from "../../messageBox/MessageBox";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import "../../combat/CombatInfoManager";
import "./WorldBossField";
import "./WorldBossManager";

const [SNORER, SLEEPER] = [18001, 18002];
/** A server is that old before he comes. */
const AGE = 8;

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, activities, worldBoss);
startAvatars();
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
/**
 * The spy also keeps the box that each call returned, by which `buy` finds the button to confirm.
 */
const ask = vi.spyOn(MessageBox, "showMsg");
const { worldBossManager: boss, worldBossField: field, cardFormatManager: lineUps } = SysRef;

beforeEach(() => {
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 30);
    player.wallet.set(WealthType.YB, 1000);
    setLineUp(player, 0, [10305, 20405, 30505, 40605], { lev: 60, insqua: 2 });
  });
  // The event must not start before the server is old enough.
  pass(AGE * day);
  startActivity(server.world, SNORER);
  pass(100);
});

/**
 * Joins both labels, so that one comparison covers the kind of chance and its number.
 */
const chances = () => {
  const { labChanceType, labChance } = screenOf(boss);
  return labChanceType.text + labChance.text;
};
const dot = () => RDBinder.tipType(RDType.WORLD_BOSS);
const refused = (id: "28.67" | "28.68") => {
  const visitor = server.join("晚霞");
  // Takes away the messages of joining, so that only the answer to the request is heard below.
  visitor.hear();
  visitor.ask(id);
  // Gives the code of the first notice, or undefined if the request was not refused.
  return visitor.hear().flatMap(([name, body]) => (name === "2.6" ? [(body as netData.stNoticeCode).code] : []))[0];
};

test("each fight is won, and pays by its damage", async () => {
  const page = open(boss);
  expect([page.labName.text, chances(), dot()]).toEqual(["鼾山兽", "挑战次数：3", true]);
  tap(page.btnChlg);
  pass(500);
  // The button leads to the line-up first; saving that starts the fight.
  tap(screenOf(lineUps).btnSave);
  await play(1000);
  // While the fight is on, the boss's own screen refuses to open.
  expect([field.isOpen, screenOf(field).boxBossDmg.visible, boss.openMe()]).toEqual([true, true, false]);
  field.checkFinishChlg();
  await play(600);
  const result = screenOf(ChlgRwdPanel.getMe());
  expect(result.labTotalDmg.text).toMatch(/总伤害：\d{4,}/);
  // the battle was skipped at its beginning, and still its end is shown
  const [left, whole] = screenOf(SysRef.combatInfoManager).labTargetHP.text.split("/").map(Number);
  // The damage must equal what the boss's health bar has lost.
  expect(result.labTotalDmg.text).toBe(`总伤害：${whole - left}`);
  expect(result.listRwd.array.length).toBeGreaterThan(0);
  tap(result.btnDone);
  pass(500);
  expect([boss.isOpen, chances()]).toEqual([true, "挑战次数：2"]);
});

/** Fights so many times, without looking on. */
async function use(count: number): Promise<void> {
  for (let fight = 0; fight < count; fight++) {
    // Asks the server directly, past the boss's button and the line-up.
    request("28.67");
    field.checkFinishChlg();
    await play(300);
    ChlgRwdPanel.getMe().closeMe();
    pass(500);
  }
}

function buy(): void {
  tap(screenOf(boss).btnChlg);
  // The box is the one that the latest question returned, so the tap before must have asked.
  tap(screenOf<tongyongquerenkuang1UI>(ask.mock.results.at(-1)!.value).btnConfirm);
  pass(500);
}

test("more fights are sold, each dearer than the one before", async () => {
  const page = open(boss);
  // Uses up the three free fights, after which the button sells.
  await use(3);
  expect([chances(), dot()]).toEqual(["可购买次数：5", false]);
  buy();
  // The first purchase costs 30, which leaves 970 of the 1000 ingots.
  expect(ask.mock.lastCall![0]).toBe("今日剩余5次购买次数，是否花费30元宝购买一次挑战次数");
  // it leads on to the fight that was paid for
  expect([lineUps.isOpen, world.data.wealth.yb]).toEqual([true, 970]);
  lineUps.closeMe();
  pass(500);
  open(boss);
  expect([chances(), dot()]).toEqual(["挑战次数：1", true]);
  // Four more purchases. The fight just bought has to be used first, or the button would lead to
  // the line-up instead of asking.
  for (let bought = 1; bought < 5; bought++) {
    await use(1);
    buy();
    lineUps.closeMe();
    pass(500);
    open(boss);
  }
  // 30, 40, 50, 60 and 70
  expect(world.data.wealth.yb).toBe(750);
  // The last bought fight is used, and none of the five purchases is left.
  await use(1);
  expect(chances()).toBe("可购买次数：0");
  const asked = ask.mock.calls.length;
  tap(page.btnChlg);
  // The count of questions stays the same: a message takes the place of the box.
  expect([ask.mock.calls.length, message.mock.lastCall]).toEqual([asked, ["今日购买次数已用完"]]);
  pass(day);
  expect([boss.isOpen, dot()]).toEqual([false, true]);
});

test("on a slow line a fight that was bought takes nobody away from another line-up", async () => {
  const page = open(boss);
  await use(3);
  open(boss);
  // Holds back the server's answer, so that the player can go elsewhere before the purchase is
  // confirmed.
  server.isLate = true;
  buy();
  tap(page.btnClose);
  lineUps.openID(1);
  const { imgOper } = screenOf(lineUps);
  // The picture on the button shows what the line-up was opened for.
  const purpose = imgOper.skin;
  server.isLate = false;
  pass(500);
  // The fight was paid for, yet the late answer left the other line-up as it was.
  expect([world.data.wealth.yb, imgOper.skin]).toEqual([970, purpose]);
});

test("who can't fight is told why, and another event brings another boss", () => {
  // The visitor has just joined, without the level that the player was given, and is refused both
  // the fight and the purchase.
  expect([refused("28.67"), refused("28.68")]).toEqual([codes.EC_OPEN, codes.EC_OPEN]);
  open(boss);
  endActivity(server.world, SNORER);
  pass(500);
  // The end of the event closes the open screen, clears the dot and bars the way back.
  expect([boss.isOpen, dot(), boss.openMe()]).toEqual([false, false, false]);
  startActivity(server.world, SLEEPER);
  pass(100);
  expect(open(boss).labName.text).toBe("赖床兽");
});
