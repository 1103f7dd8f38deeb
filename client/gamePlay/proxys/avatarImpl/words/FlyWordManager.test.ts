/*
 * Checks which word a hit brings up, and how the words move, end and reuse their labels. The
 * manager's cases look at a word right after its creation; the motion tests create words
 * themselves and drive the engine's frames with a clock of their own.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { BmpFontLabel } from "#client/customUI/BmpFontLabel";
import { world } from "#client/game/acg/logic/world";
import { Sprite } from "#client/simAPI/Sprite";
import { create } from "#engine/create";
import { runFrame } from "#engine/frame";
import { stage } from "#engine/Stage";
import { BalanceType } from "../../logicImpl/types/BalanceType";
import { AvatarScene } from "../AvatarScene";
import type { RoleBase } from "../role/RoleBase";
import { FlyWord } from "./FlyWord";
import { FlyWord1 } from "./FlyWord1";
import { FlyWord2 } from "./FlyWord2";
import { FlyWord3 } from "./FlyWord3";
import { FlyWordManager, type HitInfo } from "./FlyWordManager";

const { CRIT, DAMAGE, DEATH_BLOW, DETER, DODGE, HEAL, RAGE } = BalanceType;
const [ME, MY_PET, FOE, OTHER] = [1, 2, 3, 4];

/**
 * Runs on through all tests and is never reset, so that the engine's time doesn't jump back.
 */
let now = 0;
let scene: AvatarScene;
// times count from the first frame
runFrame(now);

function pass(ms: number): void {
  // Steps of 10 ms let chained tweens hand over on time: `pass(150)` runs 15 frames.
  for (const end = now + ms; now < end; ) runFrame((now += 10));
}

function addRole(tmpID: number, x: number, roleType: string, job = 0, dwMasterTmpID = 0): void {
  // Only the fields that the manager reads: id, master, job and kind.
  const data = { cret: { tmpID, feature: { dwMasterTmpID, Feature: { job } } } };
  scene.avatarList.set(tmpID, Object.assign(new Sprite(), { data, roleType }).pos(x, 500) as unknown as RoleBase);
}

beforeEach(() => {
  world.data = { isMyRole: (id: number) => id === ME } as typeof world.data;
  scene = new AvatarScene();
  stage.addChild(scene.avatarLayer);
  addRole(ME, 100, "master", 1);
  addRole(MY_PET, 100, "pet", 0, ME);
  addRole(FOE, 300, "monster", 0, 9);
  // Names ME as master but is no pet, so its hits must not count as the player's own.
  addRole(OTHER, 300, "player", 0, ME);
});

afterEach(() => {
  // The set of flying words is static and would outlast the scene.
  FlyWord.clearAll();
  stage.removeChildren();
});

/**
 * `setUp` adds the label as the first child.
 */
const labelOf = (word: object) => (word as FlyWord).children[0] as BmpFontLabel;
const wordsNow = () => scene.avatarLayer.children.filter(child => child instanceof FlyWord);

// Each row overrides the default hit, in which ME deals 9 to FOE; a row without a third entry
// expects no word.
test.each<[string, Partial<HitInfo>, [kind: unknown, text: string, font: string, size?: number]?]>([
  ["damage to me", { balanceType: DAMAGE, targetTmpId: ME, targetDamage: 5 }, [FlyWord2, "5", "num_fight_beiji"]],
  [
    "mana from my pet",
    { balanceType: DAMAGE, targetTmpId: MY_PET, targetDamage: 0, mpchanged: -7 },
    [FlyWord2, "7", "num_fight_beiji"],
  ],
  ["nothing", { balanceType: DAMAGE, targetTmpId: ME, targetDamage: 0, mpchanged: 0 }],
  ["no damage", { balanceType: DAMAGE, targetDamage: 0, mpchanged: 7 }],
  ["my hit", { balanceType: DAMAGE }, [FlyWord1, "9", "num_fight_class1", 1]],
  ["my pet's hit", { balanceType: DAMAGE, playerTmpId: MY_PET }, [FlyWord1, "9", "num_fight_class2", 1]],
  ["my fairy's hit", { balanceType: DAMAGE, fromFairy: true }, [FlyWord1, "9", "num_fight_class1", 0.5]],
  ["all at once", { balanceType: DAMAGE | DETER | CRIT }, [FlyWord1, "V9", "num_fight_class1", 1.2]],
  ["a death blow", { balanceType: DAMAGE | DEATH_BLOW | CRIT }, [FlyWord1, "Z9", "num_fight_class1", 1.2]],
  ["a critical hit", { balanceType: DAMAGE | CRIT }, [FlyWord1, "B9", "num_fight_class1", 1.2]],
  ["others among themselves", { balanceType: DAMAGE, playerTmpId: OTHER }],
  ["a dodge", { balanceType: DODGE }, [FlyWord2, "S", "num_fight_beiji"]],
  ["healing for me", { balanceType: HEAL, targetTmpId: ME, targetDamage: -6 }, [FlyWord2, "+6", "num_shengming"]],
  ["healing for others", { balanceType: HEAL }],
  ["rage", { balanceType: RAGE }, [FlyWord3, "NQ9", "num_fight_heji"]],
  ["nobody there", { balanceType: DODGE, targetTmpId: 77 }],
  ["something else", { balanceType: BalanceType.BUFF }],
])("%s", (_, hit, expected) => {
  FlyWordManager.flyWord({ playerTmpId: ME, targetTmpId: FOE, balanceType: 0, targetDamage: 9, ...hit });
  const shown = wordsNow().map(word => [word.constructor, labelOf(word).text, labelOf(word).font]);
  expect(shown).toEqual(expected ? [expected.slice(0, 3)] : []);
  // No frame has run yet, so the word still has its first scale: size 1.2 gives 3.6.
  if (expected?.[3]) expect(wordsNow()[0].scaleX).toBeCloseTo(3 * expected[3]);
});

test("a hit flies away from whoever has hit, in an arc", () => {
  // Zero makes every draw its lowest: the offset is -1, hence x 499, the speed -60 and the
  // flatness 8.
  vi.spyOn(Math, "random").mockReturnValue(0);
  const word = scene.avatarLayer.addChild(create(FlyWord1, { x: 900, y: 0 }, { x: 500, y: 400 }, "1", "f"));
  expect([word.x, word.y]).toEqual([499, 400]);
  pass(150);
  expect(word.scaleX).toBeCloseTo(0.75);
  pass(300);
  // 300 ms at 60 pixels a second are 18 pixels to the left.
  expect(word).toMatchObject({ x: expect.closeTo(499 - 18, 0), scaleX: expect.closeTo(1.2) });
  // 400 + 20.25 - 27 = 393.25, so the word is still above its start; 12 / 8 is the steepness that
  // `flyOff` works out.
  expect(word.y).toBeCloseTo(400 + 18 ** 2 / 8 / 2 - (12 / 8) * 18, 0);
  // Ends 10 ms after the flight's 600.
  pass(310);
  expect(word.destroyed).toBe(true);
  vi.restoreAllMocks();
});

test("rage stays for a while and slides away from whoever has hit", () => {
  // Hitters to the left, straight below and to the right of a word at 500.
  const words = [0, 500, 900].map(x =>
    scene.avatarLayer.addChild(create(FlyWord3, { x: 500, y: 400 }, "1", "f", { x, y: 0 })),
  );
  // Popping, settling and waiting take 1650 ms, so this stops just before the slide.
  pass(1640);
  expect(words.map(({ x, y, alpha, scaleX }) => [x, y, alpha, scaleX])).toEqual(words.map(() => [500, 220, 1, 1]));
  // Now at 1940 of 1950 ms: nearly gone, but not yet destroyed.
  pass(300);
  expect(words.map(({ x }) => Math.sign(Math.round(x - 500)))).toEqual([1, 0, -1]);
  pass(100);
  expect(words.every(({ destroyed }) => destroyed)).toBe(true);
});

test("all words go at once, and their labels serve the next ones", () => {
  const write = () => create(FlyWord2, { x: 0, y: 0 }, "1", "f");
  const words = [write(), write()];
  const labels = new Set(words.map(labelOf));
  FlyWord.clearAll();
  expect(words.every(({ destroyed }) => destroyed)).toBe(true);
  // Compared as sets, because the order in which the pool gives labels back doesn't matter.
  expect(new Set([write(), write()].map(labelOf))).toEqual(labels);
});
