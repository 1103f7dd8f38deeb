/*
 * Tests the speech bubble, the panels with the heroes' statuses and the bar whose loss trails
 * behind, all on one simulated screen. The tables, avatars and the battle field are set up once
 * for the file, and the field is registered for chapter fights before loading is reported as done.
 * `begin` starts a battle on that shared field and waits for its first round; the last two tests
 * build on it. Time moves only as far as `play` and `pass` take it, and a battle can be halted
 * through the scale of the combat timer.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SimAPI } from "#client/simAPI/SimAPI";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { Picture } from "#engine/Picture";
import { stage as screen } from "#engine/Stage";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { giveBattleTables, play, record, startAvatars, unit } from "#test/kit/battle";
import { answer, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import "../card/format/CardFormatManager";
import { MapActType } from "../Others/MapActType";
import { BuffListPanel } from "./BuffListPanel";
import { CombatBuffPanel } from "./CombatBuffPanel";
import { CombatFieldBase } from "./CombatFieldBase";
import { SpeakBubble } from "./SpeakBubble";
import { TweenProgBar } from "./TweenProgBar";

startScreens();
giveGameTables();
giveBattleTables(
  {},
  [],
  [
    { id: 1, name: "灼烧", lastRound: 1 },
    { id: 2, name: "神佑", lastRound: 9999 },
    { id: 3, name: "荆棘", lastRound: 3 },
    { id: 4, name: "暗伤", lastRound: 2, show: 0 },
  ],
);
startAvatars();
const field = create(CombatFieldBase);
SysRef.combatChlgManager.registerChlgField(MapActType.CHAPTER, field);
tell("baseLoadingOk");
pass(100);
beforeEach(() => {
  // Two tests set the scale to 0; without this the battle of the next test would stand still.
  SimAPI.combatTimer.scale = 1;
});

test("a bubble types its text, stays a while and tells when it is gone", async () => {
  const closed = vi.fn();
  const speak = () => {
    const bubble = SpeakBubble.getBubble();
    bubble.showBubble("山高水长", screen, 100, 300, closed);
    return bubble;
  };
  const bubble = speak();
  const { height } = bubble;
  expect(bubble.text).toBe("山");
  await play(330);
  // After 330 ms three of the four characters are there, and the height is the same as with one:
  // the bubble has its final height from the start.
  expect([bubble.text, bubble.height]).toEqual(["山高水", height]);
  await play(1400);
  expect([bubble.parent, closed.mock.calls.length]).toEqual([undefined, 1]);

  const hurried = speak();
  // The bubble that has gone is handed out again, so nobody may hold on to one after it closes.
  expect(hurried).toBe(bubble);
  hurried.checkFinishWordType();
  expect(hurried.text).toBe("山高水长");
  // Ending a bubble by hand doesn't call `closed`: the count below is still the 1 from the first
  // bubble, even after two more seconds.
  hurried.terminate();
  await play(2000);
  expect(closed).toHaveBeenCalledTimes(1);
});

/** Begins a battle; its first round comes soon. */
async function begin(rounds: Parameters<typeof record>[1] = [{}]): Promise<void> {
  answer("7.11", record([unit("left", 1), unit("left", 0), unit("right", 0)], rounds));
  CombatBuffPanel.getMe().openMe();
  expect(CombatBuffPanel.getMe().isOpen).toBe(false);
  // Plays in small steps and stops at the first round, so that the tests start from the same
  // moment.
  while (!field.curRound) await play(16);
}

test("everybody's statuses, those that last longest first, and what they do", async () => {
  const changes = [1, 2, 3, 4].map(statusid => ({ changetype: 1, statusid, statuslv: 1, statusplies: 2 }));
  await begin([{ statuseffects: [{ tmpid: 1, selfstatuschange: { changeInfo: changes } }] }]);
  await play(100);
  // the battle stands still while somebody reads
  SimAPI.combatTimer.scale = 0;
  const { labSelfName, labTargetName, listSelf, listFoe } = open(CombatBuffPanel.getMe());
  expect([labSelfName.text, labTargetName.text]).toEqual(["s1.慕容雪", "竹林小径"]);
  expect([listSelf.array.length, listFoe.array.length]).toEqual([2, 1]);
  // The hero on the right has no statuses, so a tap on him opens nothing.
  tap(listFoe.cells[0]);
  expect(BuffListPanel.getMe().isOpen).toBe(false);
  tap(listSelf.cells[0]);
  const { listBuffs } = screenOf(BuffListPanel.getMe());
  const text = (cell: Container, name: string) => cell.getChildByName<Label>(name)!.text;
  // In the first round one round is already used up: a `lastRound` of 3 leaves 2, and 1 leaves 0.
  // The 9999 reads as permanent and comes first. The fourth status has `show: 0` and is missing,
  // though its 2 rounds would place it between the others.
  expect(listBuffs.cells.map(cell => [text(cell, "labName"), text(cell, "labRestRound")])).toEqual([
    ["神佑*2", "永久"],
    ["荆棘*2", "2回合后失效"],
    ["灼烧*2", "0回合后失效"],
  ]);
});

test("the loss of a bar trails behind, but only while somebody fights", async () => {
  await begin();
  SimAPI.combatTimer.scale = 0;
  const bar = create(TweenProgBar);
  bar.size(100, 10);
  bar.skin = "ui/baseUI/pro_xue.png";
  const [trail] = bar.children as Picture[];
  const lose = async (value: number) => {
    bar.value = value;
    pass(100);
    return Math.round(trail.width);
  };
  bar.value = 1;
  // 100 ms after the loss of half the bar the trail is still wider than 80 of 100; only after
  // another 500 ms has it come down to 50.
  expect(await lose(0.5)).toBeGreaterThan(80);
  pass(500);
  expect(trail.width).toBe(50);
  // A gain isn't animated: the trail is at full width at once.
  bar.value = 1;
  expect(trail.width).toBe(100);
  bar.tween = false;
  expect(await lose(0.5)).toBe(50);
  // With the fight over, the trail follows at once even though `tween` is on again.
  field.checkFinishChlg();
  bar.tween = true;
  expect(await lose(0.2)).toBe(20);
});
