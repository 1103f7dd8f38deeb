/*
 * Lets players unlock relics by claiming their tasks and then make them grow. Message 3.50 claims
 * one task of a relic; 3.52 picks a way to grow by its gradetype and runs it. The four ways that
 * climb levels share one path: findStep checks the row of the present level, pay takes the cost
 * and notes the items in the relic's growth, and then the level or experience rises. Reset and
 * fusion have checks of their own. A refusal never returns to its caller, so the checks stand
 * before the changes they guard.
 */
import type { Pair } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import {
  RELICS,
  type RelicLevel,
  relicEmblem,
  relicLevel,
  relicRefinement,
  relicSkill,
} from "#client/gamePlay/rules/relics";
import {
  pbGradeGodWeaponSYRet as Emblem,
  pbGodWeaponFusionRet as Fusion,
  pbQueryGradeGodWeaponLevRet as Level,
  pbQueryGradeGodWeaponLev,
  pbQueryGodWeaponRebornRet as Reborn,
  pbGradeGodWeaponJLLevRet as Refined,
  pbQueryGradeGodWeaponSkillLevRet as Skill,
  pbQueryActGodWeaponRet as Task,
} from "#messages/codes";
import { feature, type Player, refuseBy } from "#server/feature";
import { claim, isAchieved, isClaimed } from "../achievements";
import { isOpen } from "../functions";
import {
  beginning,
  claimedBits,
  firstLocked,
  type Growth,
  growthOf,
  isUnlocked,
  kept,
  showRelic,
  tasksOf,
} from "./relicBook";

/** What each step brings towards the next level. */
const stepExp = 10;

/** Why a relic doesn't grow. */
type Problem = "locked" | "unknown" | "top" | "level" | "other" | "items" | "gold";
/**
 * Since it never returns, "?? stop(...)" leaves a plain Row behind, and code after a failed check
 * doesn't run.
 */
type Stop = (problem: Problem) => never;
/**
 * A record over all problems, so a new Problem doesn't compile until each way has a code for it.
 */
type Codes = Readonly<Record<Problem, number>>;
type Way = (player: Player, index: number, parameter: number) => void;

/**
 * What findStep needs from a row of any way's table. Without relicLev the relic's own level
 * doesn't matter, and an actPrev of 0 asks for no other relic.
 */
interface StepRow {
  relicID: number;
  level: number;
  relicLev?: number;
  actPrev: number;
}

/** Relics fight beside the heroes. They are unlocked one after the other, and grow in several ways. */
export const relics = feature({
  // the client looks for what the line-ups carry
  order: 10,
  // Places count from 0 but relics from 1, hence place + 1. Relics for which showRelic gives no
  // task are left out, and if none remain nothing is sent.
  enter(player) {
    const infos = Array.from({ length: RELICS }, (_, place) => showRelic(player, place + 1)).filter(({ task }) => task);
    if (infos.length) player.send("3.27", { infos });
  },

  "3.50"(player, { index, taskindex }) {
    const refuse = (thecode: number) => refuseBy("3.51", { thecode, index });
    if (!isOpen(player, functions.RELIC)) refuse(Task.EC_NOFUNC);
    const tasks = tasksOf(player.world, index);
    if (!tasks.length) refuse(Task.EC_NOINDEX);
    // The first locked relic itself passes: if that is 3, the tasks of 3 can be claimed and those
    // of 4 are refused.
    if (index > firstLocked(player)) refuse(Task.EC_NOPRE);
    const task = tasks[taskindex] ?? refuse(Task.EC_NOTASK);
    if (isClaimed(player, task)) refuse(Task.EC_ERRPARM);
    if (!isAchieved(player, task)) refuse(Task.EC_TASKFAIL);
    claim(player, task);
    // The bits are read after the claim, so they include the task just claimed.
    player.send("3.51", { thecode: Task.EC_SUCC, index, task: claimedBits(player, tasks) });
  },

  "3.52"(player, { index, gradetype, parm1 }) {
    // A gradetype without an entry in ways has no answer message of its own, so it is refused
    // through that of the levels.
    const way = ways[gradetype] ?? refuseBy("3.53", { thecode: Level.EC_ETC, index });
    way(player, index, parm1);
  },
});

/** The state of a relic that is about to change. */
const change = (player: Player, index: number): Growth => (kept.of(player).grown[index] ??= beginning());

const { GradeType_Lev, GradeType_Skill, GradeType_JL, GradeType_SY, GradeType_Reborn, GradeType_Fusion } =
  pbQueryGradeGodWeaponLev;

const levelCodes: Codes = {
  locked: Level.EC_NOGW,
  unknown: Level.EC_NODATA,
  top: Level.EC_RMAX,
  level: Level.EC_ETC,
  other: Level.EC_NOACGW,
  items: Level.EC_NOITEM,
  gold: Level.EC_NORES,
};
const skillCodes: Codes = {
  locked: Skill.EC_NOGW,
  unknown: Skill.EC_NODATA,
  top: Skill.EC_THEMAX,
  level: Skill.EC_NOLEV,
  other: Skill.EC_NOACGW,
  items: Skill.EC_NOITEM,
  gold: Skill.EC_NORES,
};
const refineCodes: Codes = {
  locked: Refined.EC_NOGW,
  unknown: Refined.EC_NODATA,
  top: Refined.EC_THEMAX,
  level: Refined.EC_NOLEV,
  other: Refined.EC_NOACGW,
  items: Refined.EC_NOITEM,
  gold: Refined.EC_NORES,
};
/**
 * The emblem way hands pay an empty gold list; the gold code stands here because Codes asks for
 * every problem.
 */
const emblemCodes: Codes = {
  locked: Emblem.EC_NOGW,
  unknown: Emblem.EC_NODATA,
  top: Emblem.EC_THEMAX,
  level: Emblem.EC_NOLEV,
  other: Emblem.EC_NOACGW,
  items: Emblem.EC_NOITEM,
  gold: Emblem.EC_ETC,
};

/** The row of a relic's present level, once it is sure that there is a next one and that it may be reached. */
function findStep<Row extends StepRow>(
  player: Player,
  index: number,
  rows: readonly Row[],
  level: number,
  stop: Stop,
): Row {
  // The first check that fails decides the code, so a locked relic is reported as locked whatever
  // else is wrong with the step.
  if (!isUnlocked(player, index)) stop("locked");
  const own = rows.filter(({ relicID }) => relicID === index);
  // The row of level n describes the step from n to n + 1, so a relic at level 4 pays what row 4
  // says.
  const row = own.find(one => one.level === level) ?? stop("unknown");
  // The last row only marks the end: with rows up to level 5, a relic at 5 has its row but finds
  // no 6 and stops as top.
  if (!own.some(one => one.level === level + 1)) stop("top");
  // This compares the relic's main level, not the one being raised: a skill step with relicLev 20
  // is refused while lev is 19.
  if (growthOf(player, index).lev < (row.relicLev ?? 0)) stop("level");
  if (row.actPrev && !isUnlocked(player, row.actPrev)) stop("other");
  return row;
}

/** Takes what a step costs. All but the gold comes back when the relic is reset. */
function pay(player: Player, growth: Growth, items: readonly Pair[], gold: readonly Pair[], stop: Stop): void {
  // Both lists are checked before anything is taken, so that the answer can tell missing items
  // from missing gold.
  if (!player.has(items)) stop("items");
  if (!player.has(gold)) stop("gold");
  player.pay([...items, ...gold], Level.EC_ETC);
  for (const { type, value } of items) {
    // Amounts of one type are added up: 5 and later 3 more make one entry of 8. A new entry is a
    // fresh object, because adding to the table's own pair would change the price for everybody.
    const known = growth.spent.find(one => one.type === type);
    if (known) known.value += value;
    else growth.spent.push({ type, value });
  }
}

/**
 * Each step brings stepExp, and a level only comes when maxExp is reached. The values read at the
 * start go out with refusals, so the client keeps a correct picture.
 */
function raiseLevel(player: Player, index: number): void {
  const { lev, exp } = growthOf(player, index);
  const stop: Stop = problem => refuseBy("3.53", { thecode: levelCodes[problem], index, lev, exp });
  const rows: readonly RelicLevel[] = player.world.tables.get("mydb_shenqishengji_tbl").as(relicLevel);
  const row = findStep(player, index, rows, lev, stop);
  const growth = change(player, index);
  pay(player, growth, row.cost1, row.cost2, stop);
  growth.exp += stepExp;
  if (growth.exp >= row.maxExp) {
    growth.lev++;
    // What is left over counts towards the next level: with maxExp 15 and 10 gathered, a step
    // makes 20, so the level rises and 5 stay. At the last level there is nothing to gather for,
    // so it becomes 0. One step raises at most one level.
    growth.exp = rows.some(one => one.relicID === index && one.level === growth.lev + 1) ? growth.exp - row.maxExp : 0;
  }
  player.send("3.53", { thecode: Level.EC_SUCC, index, lev: growth.lev, exp: growth.exp });
}

/** A way to grow in which each step is a level. */
interface Growing<Row> {
  field: "skilllev" | "jllev" | "sylev";
  rows(tables: Player["world"]["tables"]): readonly Row[];
  /**
   * The two lists are treated differently by pay: cost1 is noted as spent and returned by a reset,
   * cost2 is not.
   */
  costs(row: Row): { cost1: readonly Pair[]; cost2: readonly Pair[] };
  codes: Codes;
  refuse(thecode: number, index: number): never;
  tell(player: Player, index: number, level: number): void;
}

/**
 * Builds a Way from what differs between skill, refinement and emblem. The level goes up only
 * after pay has succeeded, and tell receives the new one.
 */
const growing =
  <Row extends StepRow>({ field, rows, costs, codes, refuse, tell }: Growing<Row>): Way =>
  (player, index) => {
    const stop: Stop = problem => refuse(codes[problem], index);
    const row = findStep(player, index, rows(player.world.tables), growthOf(player, index)[field], stop);
    const growth = change(player, index);
    const { cost1, cost2 } = costs(row);
    pay(player, growth, cost1, cost2, stop);
    tell(player, index, ++growth[field]);
  };

/** The relic begins anew, unlocked, and gives back everything but the gold. */
function reset(player: Player, index: number): void {
  const refuse = (thecode: number) => refuseBy("3.59", { thecode, index });
  if (!isUnlocked(player, index)) refuse(Reborn.EC_NOINDEX);
  const { spent, fusionindex } = growthOf(player, index);
  // An entry in grown doesn't prove that anything was spent, because change stores one before pay
  // may refuse. A relic that has only been fused can be reset too.
  if (!spent.length && !fusionindex) refuse(Reborn.EC_NOREBORN);
  if (!player.fits(spent)) refuse(Reborn.EC_NOBAG);
  player.gain(spent);
  // Dropping the entry clears the levels, the experience, the spent list and the fusion together.
  // It comes after the gain, and spent still holds the list for the answer.
  delete kept.of(player).grown[index];
  player.send("3.59", { thecode: Reborn.EC_SUCC, gotitems: player.asItems(spent), index });
}

/**
 * Sets which other relic this one is fused with; 0 stands for none, so asking for 0 ends a fusion.
 * The level demand applies then as well, and asking for what is already set is refused.
 */
function fuse(player: Player, index: number, other: number): void {
  const refuse = (thecode: number) => refuseBy("3.154", { thecode, index });
  if (!isUnlocked(player, index)) refuse(Fusion.EC_NOGW);
  if (other === index) refuse(Fusion.EC_SAME);
  if (other && !isUnlocked(player, other)) refuse(Fusion.EC_NOTALL);
  const { lev, fusionindex } = growthOf(player, index);
  if (lev < player.world.tables.constant(constants.RELIC_FUSION_LEVEL)) refuse(Fusion.EC_NOLEV);
  if (fusionindex === other) refuse(Fusion.EC_SAMEFUSION);
  change(player, index).fusionindex = other;
  player.send("3.154", { thecode: Fusion.EC_SUCC, index, fusionindex: other });
}

const ways: Readonly<Record<number, Way>> = {
  [GradeType_Lev]: raiseLevel,
  [GradeType_Skill]: growing({
    field: "skilllev",
    rows: tables => tables.get("mydb_shenqijineng_tbl").as(relicSkill),
    costs: row => row,
    codes: skillCodes,
    refuse: (thecode, index) => refuseBy("3.54", { thecode, index }),
    tell: (player, index, skilllev) => player.send("3.54", { thecode: Skill.EC_SUCC, index, skilllev }),
  }),
  [GradeType_JL]: growing({
    field: "jllev",
    rows: tables => tables.get("mydb_shenqijinglian_tbl").as(relicRefinement),
    costs: row => row,
    codes: refineCodes,
    refuse: (thecode, index) => refuseBy("3.57", { thecode, index }),
    tell: (player, index, jllev) => player.send("3.57", { thecode: Refined.EC_SUCC, index, jllev }),
  }),
  [GradeType_SY]: growing({
    field: "sylev",
    rows: tables => tables.get("mydb_shenqishengyin_tbl").as(relicEmblem),
    // Emblem rows have a single cost. It is passed as items, so a reset gives all of it back.
    costs: ({ cost }) => ({ cost1: cost, cost2: [] }),
    codes: emblemCodes,
    refuse: (thecode, index) => refuseBy("3.58", { thecode, index }),
    tell: (player, index, sylev) => player.send("3.58", { thecode: Emblem.EC_SUCC, index, sylev }),
  }),
  [GradeType_Reborn]: reset,
  [GradeType_Fusion]: fuse,
};
