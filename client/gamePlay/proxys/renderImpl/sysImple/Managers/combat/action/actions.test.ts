/*
 * Plays recorded battles on one combat field and checks when its figures move, strike and lose
 * life. The setup runs once, from the tables through the avatars to the field, which all tests
 * share. Each test hands its actions to begin as a server's answer, then steps the game with until
 * and reads the figures through small helpers. Because the field is shared, the battle is ended
 * after each test.
 */
import { afterEach, expect, test, vi } from "vitest";
import { SimAPI } from "#client/simAPI/SimAPI";
import { create } from "#engine/create";
import { onReport } from "#engine/report";
import { SysRef } from "#sys/SysRef";
import { cast, giveBattleTables, play, record, startAvatars, unit } from "#test/kit/battle";
import { answer, pass, startScreens, takeRequests, tell } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { MapActType } from "../../Others/MapActType";
import { CombatFieldBase } from "../CombatFieldBase";
import { ResolveEffType } from "./ResolveEffType";

type Action = netData.Body<netData.pbSingleCardAction>;
type Effect = netData.Body<netData.pbSkillEffectDetail>;

const [BLOW, PARTS, BOW, ROW, ANSWER, PILGRIMAGE] = [1, 2, 3, 4, 5, 6];
/**
 * The hit comes retDelay + dmgDelay from the end of the motion: -300 + 100 puts it 200 ms before
 * the end, and the times expected below count on that.
 */
const blow = { castMotion: "attack", retDelay: -300, dmgDelay: 100 };
startScreens();
giveGameTables();
// The dotDmgs are shares of ten thousand, so 3000, 3000 and 4000 split a loss of 1000 into 300,
// 300 and 400, with one delay in dmgDelay for each.
giveBattleTables({}, [
  { id: BLOW, ...blow },
  { id: PARTS, ...blow, dmgDelay: "100|100|100", dotDmgs: "3000|3000|4000" },
  { id: BOW, castMotion: "attack", isRange: 1, flyEff: "61020_0_0", flyEffDelay: -300, flyT: 320, dmgDelay: 0 },
  { id: ROW, ...blow, aoeType: 1 },
  { id: ANSWER, ...blow, isToggle: 1 },
  { id: PILGRIMAGE, ...blow, hilightCrets: 1 },
]);
startAvatars();
const field = create(CombatFieldBase);
SysRef.combatChlgManager.registerChlgField(MapActType.CHAPTER, field);
tell("baseLoadingOk");
pass(100);
SimAPI.combatTimer.scale = 1;

/**
 * Ids follow the places given in begin: left place 0 is 1, right place 0 is 11. So 15 is right
 * place 4, and the 12 used below is right place 1.
 */
const [mine, other, foe, behind] = [1, 2, 11, 15];
const stageOf = (id: number) => field.getCombatStage(id)!;
const lifeOf = (id: number) => stageOf(id).cret!.curHP;
const motionOf = (id: number) => stageOf(id).model!.doll.motion;
const isHome = (id: number) => stageOf(id).root.x === stageOf(id).origRootX;
/**
 * Measured on the whole screen, since a root may hang in another parent for a while and its own y
 * would not compare then.
 */
const heightOf = (id: number) => stageOf(id).root.localToGlobal({ x: 0, y: 0 }).y;
/** How long a blow and a fall of the figures take. */
const timeOf = (motion: string) => stageOf(mine).model!.doll.getMotionT(motion);

/** Begins a battle of two against three, up to the first action. */
async function begin(...actions: Action[]): Promise<void> {
  const units = [unit("left", 0), unit("left", 1), unit("right", 0), unit("right", 1), unit("right", 4)];
  answer("7.11", record(units, [{ allaction: { actions } }]));
  // Stops at the first frame of the round, so that the times which the tests measure start with
  // the first action.
  while (field.curRound === 0) await play(16);
}

/** Lets the battle run until something is so; gives the time, to a few frames. */
async function until(isSo: () => boolean): Promise<number> {
  // Gives up after 5000 ms of battle time and returns the time all the same; the expectation that
  // follows then fails instead of the test hanging.
  const start = SimAPI.combatTimer.now;
  while (!isSo() && SimAPI.combatTimer.now - start < 5000) await play(16);
  return SimAPI.combatTimer.now - start;
}
/**
 * Vitest calls asymmetricMatch when it meets this in toEqual. The 70 ms leave room for about four
 * frames of 16 ms.
 */
const about = (ms: number) => ({
  asymmetricMatch: (value: number) => Math.abs(value - ms) <= 70,
  toString: () => `~${ms}`,
});

/** A cast with what happens besides. */
function castAt(actor: number, skill: number, target: Effect, ...specialeffects: Effect[]): Action {
  const action = cast(actor, skill, target.tmpid!, target.changehp ?? 0, target.finalhp ?? 0);
  // The whole target effect is laid over the main effect that cast has built, so fields which cast
  // takes no argument for get in too.
  const [{ maineffect }] = action.castskills!.targets!;
  Object.assign(maineffect!, target);
  action.castskills!.targets![0].specialeffects = specialeffects;
  return action;
}

// Ends the battle on the shared field and drops the requests it made, so that the next test counts
// only its own.
afterEach(() => {
  field.checkFinishChlg();
  takeRequests();
});

test("whoever strikes goes there first, and home when his motion is over", async () => {
  await begin(cast(mine, BLOW, foe, -400, 600));
  expect(await until(() => motionOf(mine) === "attack")).toEqual(about(160));
  expect(isHome(mine)).toBe(false);
  expect(await until(() => lifeOf(foe) === 600)).toEqual(about(timeOf("attack") - 200));
  expect(motionOf(foe)).toBe("beaten");
  // The hit fell 200 ms before the end of the motion; that rest passes first, then the way back
  // takes 160 ms like the way there.
  expect(await until(() => isHome(mine))).toEqual(about(200 + 160));
});

test("damage in parts runs down to what the record says", async () => {
  await begin(cast(mine, PARTS, foe, -1000, 5));
  // The set keeps each value once, in the order seen. The last part would lead to 0, but the
  // recorded final life of 5 wins.
  const seen = new Set<number>();
  await until(() => seen.add(lifeOf(foe)).has(5));
  expect([...seen]).toEqual([1000, 700, 400, 5]);
});

test("archers stay where they are, and hit when the arrow is there", async () => {
  await begin(cast(mine, BOW, foe, -400, 600));
  expect(motionOf(mine)).toBe("idle");
  // The arrow leaves 300 ms before the motion ends and flies for 320 ms, so it hits about 20 ms
  // after the end.
  expect(await until(() => lifeOf(foe) === 600)).toEqual(about(timeOf("attack") - 300 + 320));
  expect(stageOf(mine).moved).toBe(false);
});

test("a blow at a row goes to its first place", async () => {
  await begin(cast(mine, ROW, behind, -400, 600));
  await until(() => motionOf(mine) === "attack");
  // The target stands at right place 4, yet the striker stops level with right place 1, the front
  // of the same row.
  expect(heightOf(mine)).toBe(heightOf(12));
});

test("a blow that heals shows only the healing", async () => {
  await begin(castAt(mine, BLOW, { tmpid: foe, changehp: 300, finalhp: 900 }));
  await until(() => lifeOf(foe) === 900);
  expect([motionOf(mine), motionOf(foe)]).toEqual(["idle", "idle"]);
});

test("guards stand before the blow, take their share and go home", async () => {
  const share = { effecttype: ResolveEffType.SHARE_PAIN, attackertmpid: foe, changehp: -100, damagemask: 1 };
  await begin(
    castAt(
      mine,
      BLOW,
      { tmpid: foe, changehp: -200, finalhp: 800 },
      { ...share, tmpid: 12, finalhp: 900 },
      { ...share, tmpid: behind, finalhp: 900 },
    ),
  );
  await until(() => motionOf(mine) === "attack");
  // Of two who share the pain, only the first steps in, to place 0 where the foe stands; the other
  // pays his share from his own place.
  expect([stageOf(12).movedIndex, stageOf(behind).moved]).toEqual([0, false]);
  await until(() => lifeOf(12) === 900);
  expect([lifeOf(foe), motionOf(12)]).toEqual([800, "idle"]);
  expect(await until(() => isHome(12))).toEqual(about(500 + 160));
  expect(lifeOf(behind)).toBe(900);
});

test("what an action triggers is played before its caster goes home, and then comes the next one", async () => {
  await begin(
    cast(mine, BLOW, foe, -400, 600),
    cast(foe, ANSWER, mine, -100, 900),
    cast(foe, ANSWER, mine, -100, 800),
    cast(other, BLOW, foe, -100, 500),
  );
  const seen: string[] = [];
  await until(() => {
    // One line holds the foe's life, the striker's life and whether the striker is away. Only
    // changes are kept, so the list below is the order of events.
    const now = [lifeOf(foe), lifeOf(mine), !isHome(mine)].join();
    if (now !== seen.at(-1)) seen.push(now);
    return lifeOf(foe) === 500;
  });
  // Both answers land while the striker is still away; he is home again before the other's blow
  // takes the foe to 500.
  expect(seen).toEqual([
    "1000,1000,false",
    "1000,1000,true",
    "600,1000,true",
    "600,900,true",
    "600,800,true",
    "600,800,false",
    "500,800,false",
  ]);
});

test("those who matter stand above the darkness, also who answers, and all come back", async () => {
  await begin(
    cast(mine, PILGRIMAGE, foe, -400, 600),
    cast(foe, ANSWER, other, -100, 900),
    cast(other, BLOW, foe, -1, 599),
  );
  // A figure is lit while its root hangs in the mask itself, so coming back means a return to
  // another parent.
  const isLit = (id: number) => stageOf(id).root.parent === field.view!.imgFuryMask;
  expect([mine, foe, other].map(isLit)).toEqual([true, true, false]);
  await until(() => isLit(other));
  expect(field.view!.imgFuryMask.visible).toBe(true);
  await until(() => !isLit(other));
  expect([[mine, foe, other].some(isLit), field.view!.imgFuryMask.visible]).toEqual([false, false]);
});

test("an action that fails on the way leaves its results, and the battle goes on", async () => {
  const errors: unknown[] = [];
  // onReport hands back the handler it replaces, which is put in again at the end of the test.
  const before = onReport(error => errors.push(error));
  // Throws for the first flying number only; later calls reach the real method again.
  const flyNum = vi.spyOn(field.feedback, "flyNum").mockImplementationOnce(() => {
    throw new Error("no such font");
  });
  // Skill 404 is in none of the rows above, so createAction falls back to a plain ActionBase,
  // which must still bring in the result.
  await begin(
    cast(mine, BLOW, foe, -400, 600),
    cast(foe, ANSWER, mine, -100, 900),
    cast(mine, 404, foe, -100, 500, { selfstatuschange: { changeInfo: [{ changetype: 0, statusid: 404 }] } }),
    cast(other, BLOW, foe, -100, 400),
  );
  await until(() => lifeOf(foe) === 400);
  expect([lifeOf(foe), lifeOf(mine), errors.length]).toEqual([400, 900, 1]);
  flyNum.mockRestore();
  onReport(before);
  await until(() => !field.combating);
  expect(takeRequests()).toHaveLength(1);
});
