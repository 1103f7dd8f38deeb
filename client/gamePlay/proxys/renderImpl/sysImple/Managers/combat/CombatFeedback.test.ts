/*
 * Drives the feedback of a real field and reads the outcome from its view. Before each test a
 * fight between two idle units is sent, so that both stages exist and whatever appears comes from
 * the test's own calls. The tests call flyNum, showAccumDmg and their like directly, let time pass
 * with play, and then look at labels, positions and life.
 */
import { beforeEach, expect, test } from "vitest";
import { BmpFontLabel } from "#client/customUI/BmpFontLabel";
import { SimAPI } from "#client/simAPI/SimAPI";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { giveBattleTables, play, record, startAvatars, unit } from "#test/kit/battle";
import { answer, pass, startScreens, tell } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { MapActType } from "../Others/MapActType";
import { ResolveEffType } from "./action/ResolveEffType";
import { CombatFieldBase } from "./CombatFieldBase";
import { DmgType } from "./DmgType";
import type { SkillEffect } from "./FightRecord";

startScreens();
giveGameTables();
giveBattleTables();
startAvatars();
const field = create(CombatFieldBase);
SysRef.combatChlgManager.registerChlgField(MapActType.CHAPTER, field);
tell("baseLoadingOk");
pass(100);
SimAPI.combatTimer.scale = 1;
const { feedback } = field;

/** Two fighters who stand and do nothing. */
beforeEach(async () => {
  answer("7.11", record([unit("left", 0), unit("right", 0)], [{}]));
  // The stages don't stand as soon as the record is in, so frames pass until they do. Before that,
  // mine and foe would give undefined.
  while (!field.stageDic.size) await play(16);
});

const mine = () => field.getLeftStage(0)!;
const foe = () => field.getRightStage(0)!;
/**
 * Word pictures fly in the same layer, so only the font labels are taken as numbers.
 */
const numbers = () => field.view!.boxWordLayer.children.filter(child => child instanceof BmpFontLabel);

const { NORMAL, CRIT, CRIT_HEAL, BLOCK, DODGE, BUFF, LEECH, RELIVE, ELE } = DmgType;
/**
 * fromRising picks the other look for a number. The type is neither BUFF_ONLY nor LEECH, so a
 * change other than 0 also runs through the refresh of shields and energy.
 */
const rising = { fromRising: true, effecttype: ResolveEffType.NORMAL } as SkillEffect;

test.each([
  [NORMAL, 120, undefined, "num_zhiliao", "+120"],
  [NORMAL, -350, undefined, "num_shanghai", "-350"],
  [NORMAL, 120, rising, "num_zhiliao2", "+120"],
  [NORMAL, -350, rising, "num_shanghai1", "-350"],
  [LEECH, 0, undefined],
  [BLOCK, 0, undefined, "num_gedang", "格挡"],
  [DODGE, 0, undefined, "num_shanbi", "闪避"],
  [CRIT, -350, undefined, "num_baoji", "暴-350"],
  [CRIT_HEAL, 350, rising, "num_zhiliao3", "暴+350"],
  [BUFF, -20, undefined, "num_zhongdu", "-20"],
  [RELIVE, 300, undefined, "num_zhiliao", "神佑 300"],
  [ELE, -40, undefined, "num_yuansu", "元素-40"],
])("a number of kind %i for %i", async (kind, change, effect, font?: string, text?: string) => {
  feedback.flyNum(mine(), kind, change, 500, effect);
  await play(32);
  expect(numbers().map(label => [label.font, label.text])).toEqual(font ? [[font, text]] : []);
  // Only a change other than 0 takes over the final life of 500. A block or dodge with 0 leaves
  // the 1000 the unit began with.
  expect(mine().cret!.curHP).toBe(change ? 500 : 1000);
});

test("numbers over one fighter follow each other, and never in one line", async () => {
  // Each number waits 200 ms after the last one over the same fighter, which gives 0, 200 and 400.
  // The foe has a queue of its own and starts at 0.
  const delays = [mine(), mine(), mine(), foe()].map(stage => feedback.flyNum(stage, NORMAL, -1, 900));
  expect(delays).toEqual([0, 200, 400, 0]);
  await play(650);
  // Labels lie in the order in which they started: the first of mine, the foe's, then mine from
  // 200 and 400 ms. The first two have flown equally long and so share a height.
  const [first, other, second, third] = numbers().map(({ y }) => y);
  expect(other).toBe(first);
  // each can be read
  expect(Math.min(second - first, third - second)).toBeGreaterThan(30);
  await play(1200);
  expect(numbers()).toEqual([]);
});

test("a word goes along with its fighter", async () => {
  feedback.flyImgWord(mine(), "bn_zhuisha.png");
  await play(300);
  const [word] = field.view!.boxWordLayer.children;
  const { x } = word;
  // Only the fighter's root moves, by 150, and the flying word must shift by as much within the
  // next frames.
  mine().root.x += 150;
  await play(32);
  expect(word.x - x).toBeCloseTo(150);
  mine().recoverStagePos();
  await play(1000);
  expect(field.view!.boxWordLayer.children).toEqual([]);
});

test("only what the defenders lose counts, and each skill counts anew", async () => {
  const { labFoeSkillDmg, boxFoeSkillDmg } = field.view!;
  feedback.flyNum(foe(), NORMAL, -300, 700);
  feedback.flyNum(foe(), NORMAL, 100, 800);
  feedback.flyNum(mine(), NORMAL, -300, 700);
  // Of the three changes only the foe's loss counts: healing has the wrong sign, and the third
  // number is over a unit of the player's side.
  expect(feedback.totalDmg).toBe(300);
  // The one hit is mine, so the sum of 100 and 50 belongs in the foe's box.
  feedback.showAccumDmg(mine(), 100);
  feedback.showAccumDmg(mine(), 50);
  await play(250);
  expect([labFoeSkillDmg.text, boxFoeSkillDmg.visible]).toEqual(["150", true]);
  // Without this reset the next 7 would be added to 150 and the box would show 157.
  feedback.endStep();
  feedback.showAccumDmg(mine(), 7);
  await play(250);
  expect(labFoeSkillDmg.text).toBe("7");
});

test("a shake goes where its angle points, and leaves the screen where it was", async () => {
  const { y } = field.view!;
  // Angle 90 gives a cosine of about 0 and a sine of 1, so the view goes 20 pixels down and the
  // mirroring changes nothing. The delay of 100 in the text adds to the 100 passed in, so the
  // shake starts at 200 ms: nothing at 190, well under way at 238, and over after its 300 ms.
  feedback.checkShakeScreen("90_20_300_100", 100, true);
  await play(190);
  expect(field.view!.y).toBe(y);
  await play(48);
  expect(field.view!.y).toBeGreaterThan(y + 10);
  await play(400);
  expect([field.view!.x, field.view!.y]).toEqual([0, y]);
});
