/*
 * Drives the battle controls through real taps and checks what the player then sees, how fast the
 * battle clock runs and which requests go out. Each test has begin play a nine-round battle of one
 * kind, then presses buttons or feeds in boss life. The controls, the fields and the player's data
 * are shared by the tests, so a choice such as the speed outlasts the test that made it unless it
 * is put back.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { SimAPI } from "#client/simAPI/SimAPI";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { play, record, startAvatars, unit } from "#test/kit/battle";
import { startPlayer } from "#test/kit/player";
import { answer, standIn, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { giveGameTables, giveTables, tableFor } from "#test/kit/tables";
import { MessageBox } from "../messageBox/MessageBox";
import { MapActType } from "../Others/MapActType";
import { MapSwitchTool } from "../Others/MapSwitchTool";
import "./adventure/StageFieldManager";
import { CombatFieldBase } from "./CombatFieldBase";
import "./CombatInfoManager";
import { InsTpl } from "./InsTpl";

const { CHAPTER, ARENA, ENDLESS_PRACTICE, CLAN_BOSS, AUTO_HUNT } = MapActType;

startScreens();
startPlayer();
giveGameTables();
/**
 * The id of each row equals its kind, so the insid that begin puts into a record leads straight to
 * a row with that mapActType.
 */
const places = [CHAPTER, ARENA, ENDLESS_PRACTICE, CLAN_BOSS].map(kind => ({
  id: kind,
  mapActType: kind,
  combatType: 1,
}));
giveTables(tableFor("mydb_fightins_tbl", InsTpl, ...places));
startAvatars();
ACGRender._this = { logicCommandHandler: (name: string) => tell(name, undefined, true) } as never;
for (const kind of [ARENA, ENDLESS_PRACTICE, CLAN_BOSS])
  SysRef.combatChlgManager.registerChlgField(kind, create(CombatFieldBase));

const controls = SysRef.combatInfoManager;
const ui = () => controls.view!;
const speed = () => SimAPI.combatTimer.scale;

/** Brings a battle of a kind, in which everybody looks at each other. */
async function begin(kind: number, loading = 400): Promise<void> {
  const rounds = Array.from({ length: 9 }, () => ({}));
  answer("7.11", record([unit("left", 0), unit("right", 0)], rounds, { insid: kind }));
  await play(loading);
}

// Level 60 lies above the limits that the skip tests set for themselves, and taking the requests
// keeps one test's leftovers out of the next one's expectations.
beforeEach(() => {
  SysRef.funEntranceManager.changeUI2HomeMode();
  world.data.wealth.sv(WealthType.LEVEL, 60);
  takeRequests();
});

test("the chosen speed is for battles only, and comes back with each", async () => {
  await begin(CHAPTER);
  tap(ui().btnSpeed);
  expect(speed()).toBe(2);
  tap(ui().btnPause);
  expect([speed(), ui().btnPause.label]).toEqual([0, "恢复"]);
  tap(ui().btnPause);
  expect([speed(), ui().btnPause.label]).toEqual([2, "暂停"]);
  // Closing runs afterClose, which sets the clock to speed 0 of the list, scale 1, but leaves the
  // chosen index for the next battle.
  tap(ui().btnClose);
  expect([controls.isOpen, speed()]).toEqual([false, 1]);
  await begin(CHAPTER);
  expect([speed(), controls.speed.index]).toEqual([2, 1]);
  MapSwitchTool.handleMapChange({ mapActType: AUTO_HUNT });
  expect([speed(), controls.speed.chosen]).toEqual([1, 1]);
  controls.speed.toggle();
  controls.speed.toggle();
});

test("whoever leaves or skips a paused battle finds time running again", async () => {
  for (const [way, kind] of [
    ["btnClose", CHAPTER],
    ["btnSkip", ENDLESS_PRACTICE],
  ] as const) {
    // The two ways reach the clock differently: closing restores it in afterClose, while skipping
    // restores it in endFight before the field finishes.
    await begin(kind);
    tap(ui().btnPause);
    tap(ui()[way]);
    expect([speed() > 0, ui().btnPause.label]).toEqual([true, "暂停"]);
  }
  await begin(CHAPTER);
  tap(ui().btnPause);
  // the next battle comes while the player still looks at the old one
  SysRef.stageField.open2Combat = false;
  await begin(CHAPTER);
  // The field is shared, so without this the later adventure battles would play without taking the
  // player to them.
  SysRef.stageField.open2Combat = true;
  expect(speed()).toBeGreaterThan(0);
});

test("newcomers watch their adventure; later it can be skipped", async () => {
  // The level is compared with a strict "less than": 5 still counts as early, 6 no longer does.
  for (const [level, canSkip] of [
    [5, false],
    [6, true],
  ] as const) {
    world.data.wealth.sv(WealthType.LEVEL, level);
    await begin(CHAPTER);
    expect(ui().btnSkip.visible).toBe(canSkip);
  }
});

test("the arena is skipped by those who fight there, or have come far", async () => {
  const message = vi.spyOn(SendMsgTools, "message");
  world.data.wealth.sv(WealthType.LEVEL, 20);
  standIn({ arenaManager: { FightTime: 9 } });
  await begin(ARENA, 2400);
  tap(ui().btnSkip);
  expect(message).toHaveBeenLastCalledWith("50级前需每周挑战10场才可跳过");
  // A refusal only shows its message and never reaches endFight, so the battle goes on.
  expect(SysRef.combatChlgManager.curField?.combating).toBe(true);
  standIn({ arenaManager: { FightTime: 10 } });
  tap(ui().btnSkip);
  expect(SysRef.combatChlgManager.curField?.combating).toBe(false);
});

test("only the endless trial is given up, after a question", async () => {
  await begin(CHAPTER);
  expect(ui().btnBack.visible).toBe(false);
  await begin(ENDLESS_PRACTICE);
  const ask = vi.spyOn(MessageBox, "showMsg");
  // Drops what starting the battle has sent, so that the empty list below proves that the button
  // alone sends nothing.
  takeRequests();
  tap(ui().btnBack);
  expect(takeRequests()).toEqual([]);
  ask.mock.calls[0][1]?.(true);
  // Giveup is 1 because askResult turns the flag into a number, and it lowers the flag before
  // sending; fighttype is the row's combatType.
  expect([takeRequests(), controls.disContinue]).toEqual([[["7.12", { Giveup: 1, fighttype: 1 }]], false]);
  // the battle has ended while he thought about it: the next one isn't lost for that
  ask.mock.calls[0][1]?.(true);
  // The first answer has dropped the record, so chlgInfo is undefined: the flag stays false and
  // checkFinishChlg returns at once.
  expect([takeRequests(), controls.disContinue]).toEqual([[], false]);
});

test("bosses show what they have left, and never more damage than they had life", async () => {
  await begin(CLAN_BOSS);
  controls.updateClanBossHP(35);
  expect([ui().labTargetHP.text, ui().progTargetHP.value]).toEqual(["35%", 0.35]);
  await begin(CHAPTER);
  // Entering another kind of battle empties the label until that battle reports its own numbers.
  expect(ui().labTargetHP.text).toBe("");
  controls.updateTargetHP(300, 1200);
  expect([ui().labTargetHP.text, ui().progTargetHP.value]).toEqual(["300/1200", 0.25]);
  const { feedback, view } = SysRef.stageField;
  // The damage shown is the smaller of total life and damage: min(1200, 5000) gives 1200, and 2000
  // once the total is raised.
  feedback.totalDmg = 5000;
  expect([ui().labDmg.text, view!.labBossDmg.text]).toEqual(["1200", "1200"]);
  // a battle that is skipped tells the boss's life last
  controls.updateTargetHP(300, 2000);
  expect([ui().labDmg.text, view!.labBossDmg.text]).toEqual(["2000", "2000"]);
  // the next one has another life
  await begin(CLAN_BOSS);
  // The change of battle has set the total to 0, which counts as no limit, so the full 5000
  // appears.
  SysRef.combatChlgManager.curField!.feedback.totalDmg = 5000;
  expect(ui().labDmg.text).toBe("5000");
});
