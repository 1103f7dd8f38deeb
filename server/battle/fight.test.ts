/*
 * Plays whole fights through `fight` and judges them by their result and their record. The sides
 * are put together by hand with `somebody`, drawn by chance with `anySide`, or read from the
 * tables with `monstersOf`. The seeds are fixed, so a test can expect exact rounds, turns and
 * life; where one lucky fight would prove little, wins over many seeds are compared. Tables and
 * message formats come from the build directory, which has to be filled before.
 */
import { join } from "node:path";
import { expect, test } from "vitest";
import { attributeIds } from "#client/gamePlay/rules/attributes";
import { root } from "#server/settings";
import { Messages } from "#server/socket/messages";
import { Tables } from "#server/world/tables";
import { Dice } from "./dice";
import { type Contest, fight } from "./fight";
import { monster, monstersOf, type Side, type Unit } from "./teams";
import { Witness } from "./Witness";

const tables = new Tables(join(root, "build/server/tables"));
const { MAX_HP, ATK, DEF, SPEED, XS_ATK, EVASION, SHUFFER_LIMIT } = attributeIds;
const training = 90_002;

const attack = { id: 900_011, level: 1 };
const stun = { id: 801_008, level: 1 };
const burn = { id: 801_001, level: 1 };
const regrowth = { id: 801_019, level: 1 };

/** Somebody with nothing but these attributes and skills. */
const somebody = (pos: number, attrs: Record<number, number>, more: Partial<Unit> = {}): Unit => ({
  cardid: 1_000_001,
  lev: 1,
  pos,
  job: 1,
  attrs: Object.entries({ [MAX_HP]: 1000, [ATK]: 100, [SPEED]: 100, ...attrs }).map(([type, value]) => ({
    type: Number(type),
    value,
  })),
  skills: [attack],
  model: 10_001,
  ...more,
});

const sideOf = (...units: Unit[]): Side => ({ units });

/** Any monsters, some of them wounded, with statuses or with a spell, and at times a relic and backups. */
function anySide(dice: Dice): Side {
  const rows = tables.get("mydb_monster_tbl").rows;
  const any = (pos: number): Unit => {
    const unit = monster(tables, rows[Math.floor(dice.next() * rows.length)].number("怪物ID"), pos, 0.5 + dice.next());
    // Life is a share of the maximum, so 0.05 leaves a twentieth and such a unit is likely to fall
    // early.
    const life = dice.happens(0.1) ? 0.05 : undefined;
    const spell = dice.happens(0.2) ? { id: 900_142, level: 1 } : undefined;
    const statuses = dice.happens(0.2) ? [burn, regrowth] : undefined;
    const attrs = [...unit.attrs, { type: XS_ATK, value: 300 }, { type: EVASION, value: 800 }];
    return { ...unit, attrs, life, spell, statuses };
  };
  // Each place is kept with a chance of 0.8. Should all six drop out, place 1 is filled below, so
  // a side has at least one unit.
  const places = [0, 1, 2, 3, 4, 5].filter(() => dice.happens(0.8));
  // Drawn even if the side gets no relic in the end. The order of all these draws decides what a
  // seed stands for, so moving one changes the fights that the counts below rest on.
  const relic = { ...any(-1), life: undefined, statuses: undefined, spell: undefined };
  return {
    units: (places.length ? places : [1]).map(any),
    relic: dice.happens(0.3) ? relic : undefined,
    backups: places.filter(() => dice.happens(0.2)).map(any),
  };
}

test("whatever happens in a fight, the client can play its record", () => {
  const messages = new Messages(join(root, "build/res/protobuf"));
  const counts: Record<string, number> = {};
  for (let seed = 1; seed <= 400; seed++) {
    const dice = new Dice(seed);
    const { record, rounds, win } = fight(tables, {
      seed,
      insid: training,
      left: anySide(dice),
      right: anySide(dice),
    });
    const witness = new Witness(tables, record);
    expect(witness.problems, `seed ${seed}`).toEqual([]);
    expect(record.newrounds!.rounds).toHaveLength(rounds);
    // Left wins only if somebody of it still stands and nobody of the right does; running out of
    // rounds is no victory.
    expect(win).toBe(witness.standing(true) > 0 && witness.standing(false) === 0);
    for (const [what, count] of Object.entries(witness.counts)) counts[what] = (counts[what] ?? 0) + count;
    // The record also has to survive being written as a message and read again.
    expect(messages.answers.read("7.11", messages.answers.write("7.11", record))).toMatchObject({ win, ver: 1 });
  }
  // blows, guards, thorns, statuses alone, drained life, revivals; statuses that come, end, are taken off and pile up
  const kinds = ["effect 0", "effect 1", "effect 2", "effect 3", "effect 4", "effect 6", "triggered", "switched"];
  const changes = [0, 1, 2, 3, 4, 5].map(type => `status change ${type}`);
  // Without this the test could pass though some kind of effect hardly occurs. If it fails, the
  // drawn sides may be too tame rather than the fight wrong.
  for (const kind of [...kinds, ...changes]) expect(counts[kind], kind).toBeGreaterThan(20);
});

test("the same seed brings the same fight, another one another", () => {
  const contest = { insid: 10_012, left: monstersOf(tables, 10_024), right: monstersOf(tables, 10_012) };
  const [first, again, other] = [7, 7, 8].map(seed => JSON.stringify(fight(tables, { ...contest, seed })));
  expect(again).toBe(first);
  expect(other).not.toBe(first);
});

test("more strength wins more often", () => {
  const right = monstersOf(tables, 10_010);
  const winsWith = (attribute: number, factor: number): number => {
    // Only the left side is changed, so a factor of 1 lets the monsters fight their own likes.
    const units = right.units.map(unit => ({
      ...unit,
      attrs: unit.attrs.map(({ type, value }) => ({ type, value: type === attribute ? value * factor : value })),
    }));
    return Array.from({ length: 150 }, (_, seed) =>
      fight(tables, { seed, insid: 10_010, left: { units }, right }),
    ).filter(({ win }) => win).length;
  };
  for (const attribute of [ATK, MAX_HP, DEF]) {
    const wins = [0.6, 1, 1.6].map(factor => winsWith(attribute, factor));
    // Equal to its sorted self means that wins don't fall as the factor grows; equal neighbours
    // pass, hence the demand for a clear gap between the ends.
    expect(wins, String(attribute)).toEqual(wins.toSorted((a, b) => a - b));
    expect(wins[2] - wins[0], String(attribute)).toBeGreaterThan(10);
  }
});

/** Who acts in each round, one after the other. */
const turns = (contest: Omit<Contest, "seed" | "insid">): number[][] =>
  fight(tables, { seed: 1, insid: training, ...contest }).record.newrounds!.rounds!.map(({ allaction }) =>
    allaction!.actions!.map(({ tmpid }) => tmpid!),
  );

test("the fast act first, and a stun costs a turn and no more", () => {
  // nobody is hurt much, so that the fight goes on
  const calm = { [SHUFFER_LIMIT]: 100 };
  // Ids count through the left side and then the right: 1 and 2, then 3 and 4. So 2 and 4 with
  // speed 100 come first, then 3 with 70, then 1 with 50. In the first round 3 is stunned and
  // missing.
  const left = sideOf(somebody(0, { ...calm, [SPEED]: 50 }), somebody(1, calm));
  const right = sideOf(somebody(0, { ...calm, [SPEED]: 70 }, { statuses: [stun] }), somebody(2, calm));
  expect(turns({ left, right }).slice(0, 3)).toEqual([
    [2, 4, 1],
    [2, 4, 3, 1],
    [2, 4, 3, 1],
  ]);
});

test("the attacker loses when the rounds are over, and who was beaten before stays away", () => {
  // `strike` caps a blow at this part of the target's whole life, but takes at least 1. That keeps
  // both sides standing until the rounds run out.
  const calm = { [SHUFFER_LIMIT]: 1 };
  const left = sideOf(somebody(0, calm, { life: 0 }), somebody(1, calm, { life: 0.4 }));
  const { win, rounds, life, record } = fight(tables, {
    seed: 1,
    insid: training,
    left,
    right: sideOf(somebody(1, calm)),
  });
  expect({ win, rounds }).toEqual({ win: false, rounds: 30 });
  // The beaten unit keeps its place in the list of life, though it isn't in the record.
  expect(life.left[0]).toBe(0);
  expect(life.left[1]).toBeGreaterThan(0.3);
  // Id 1 belongs to the beaten unit and isn't given to another. The wounded one enters with 0.4 of
  // 1000, which is 400.
  expect(record.carobjs!.map(({ tmpid, nowhp }) => [tmpid, nowhp])).toEqual([
    [2, 400],
    [3, 1000],
  ]);
});

test("a relic strikes when it is charged, with what is fused into it, and isn't counted among the heroes", () => {
  const skills = [
    { id: 109_811, level: 1, refined: 0 },
    { id: 109_822, level: 1 },
  ];
  // So much life keeps the fight going past round 11, the last one looked at below.
  const tough = { [MAX_HP]: 900_000 };
  const relic = somebody(-1, { [ATK]: 300 }, { cardid: 1, skills, fused: { index: 2 } });
  const fightWith = (refined: number) =>
    fight(tables, {
      seed: 3,
      insid: training,
      left: { units: [somebody(0, tough)], relic: { ...relic, skills: [{ ...skills[0], refined }, skills[1]] } },
      right: sideOf(somebody(0, tough)),
    });
  const { record, life } = fightWith(0);
  expect([life.left.length, life.right.length]).toEqual([1, 1]);
  const shown = record.carobjs!.find(({ cardpos }) => cardpos === -1)!;
  expect(shown).toMatchObject({ cardid: 1, fusionindex: 2 });
  const castsIn = ({ newrounds }: typeof record, round: number) =>
    newrounds!.rounds![round - 1].allaction!.actions!.filter(({ tmpid }) => tmpid === shown.tmpid);
  const rounds = record.newrounds!.rounds!.map((_, place) => place + 1);
  // The first strike comes in round 3, the next ones four rounds apart.
  expect(rounds.filter(round => castsIn(record, round).length).slice(0, 3)).toEqual([3, 7, 11]);
  expect(castsIn(record, 3).map(({ castskills }) => castskills!.skillid)).toEqual(skills.map(({ id }) => id));
  // Losses are negative in the record; dividing one by the other leaves a positive ratio. Both
  // fights use seed 3, so that chance has little say in it.
  const damage = (of: typeof record) => castsIn(of, 3)[0].castskills!.targets![0].maineffect!.changehp!;
  expect(damage(fightWith(70).record) / damage(record)).toBeCloseTo(2, 1);
});
