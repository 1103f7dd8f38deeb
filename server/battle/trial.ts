// Sends made-up teams through the adventure's stages, to see how hard these are.
//
//   node --import tsx server/battle/trial.ts        a line a stage: how a team fares there that has grown as expected
//   node --import tsx server/battle/trial.ts fit    the rows of mydb_server_fightins with which it wins as often as wanted
import { join } from "node:path";
import { baseAttributes, readGrowthConstants } from "#client/gamePlay/rules/heroAttributes";
import { root } from "#server/settings";
import { Tables } from "#server/world/tables";
import { Dice } from "./dice";
import { fight, type Outcome } from "./fight";
import { monstersOf, type Side, strengthOf, type Unit } from "./teams";

/** How far a player's heroes have come. */
interface Growth {
  level: number;
  star: number;
  heroes: number;
}

const stages = 60;
const fightsEach = 100;
const levelsOfRank = 20;

const battleOf = (stage: number): number => 10_000 + stage;

/** What is expected of a player who comes to a stage. */
const growthAt = (stage: number): Growth => ({
  level: 1 + Math.round(stage * 1.1),
  star: stage < 20 ? 3 : stage < 40 ? 4 : 5,
  heroes: Math.min(3 + Math.floor(stage / 2), 6),
});

/** How often he should win: the bosses within a chapter are hard, and the last one holds him up until he has grown. */
const wantedAt = (stage: number): number => (stage % 12 === 0 ? 0.4 : stage % 4 === 0 ? 0.65 : 0.9);

/** The positions of a team, from tanks to supporters. */
const places = [1, 0, 2, 4, 3, 5];

const tables = new Tables(join(root, "build/res/template/templates"), join(root, "build/server/tables"));
const constants = readGrowthConstants(row => tables.get("mydb_quanju_tbl").find(row)?.number("值(必填)|value") ?? 0);

/** A hero as his tables make him, with nothing on. */
function hero(form: number, lev: number, pos: number): Unit {
  const row = tables.get("mydb_cardobj_tbl").find(form)!;
  const family = tables.get("mydb_cardgrowattr_tbl").find(row.text("英雄标识"));
  const insqua = Math.floor((lev - 1) / levelsOfRank);
  const grown = {
    attrs2: row.pairs("基础属性"),
    starFactors: row.pairs("升星系数"),
    starUp: row.number("升星次数"),
  };
  const growth = family && { growth: family.pairs("成长属性") };
  const skills = row
    .text("挂接技能")
    .split("|")
    .map(skill => skill.split("_").map(Number));
  return {
    cardid: form,
    lev,
    pos,
    job: row.number("职业"),
    attrs: baseAttributes({ lev, insqua }, grown, growth, { factors: [], fixed: [] }, constants),
    skills: skills.filter(([, , rank]) => rank <= insqua).map(([id, level]) => ({ id, level })),
    model: row.number("战斗模型"),
  };
}

/** Other heroes for each seed: one of each job, then whoever comes. */
function team({ level, star, heroes }: Growth, seed: number): Side {
  const dice = new Dice(seed);
  const forms = tables
    .get("mydb_cardobj_tbl")
    .rows.filter(row => row.number("星级") === star)
    .map(row => ({ id: row.number("英雄ID"), job: row.number("职业"), chance: dice.next() }))
    .sort((one, other) => one.chance - other.chance);
  const first = [0, 3, 1, 2].flatMap(job => forms.find(form => form.job === job) ?? []);
  const chosen = [...first, ...forms.filter(form => !first.includes(form))].slice(0, heroes);
  return {
    units: chosen.sort((one, other) => one.job - other.job).map(({ id }, index) => hero(id, level, places[index])),
  };
}

const average = (values: readonly number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;

const partLeft = ({ life }: Outcome): number => average(life.left);

/** How a team fares at a stage; parts of 1, and rounds. */
function fare(stage: number, strength?: number): { won: number; left: number; rounds: number } {
  const insid = battleOf(stage);
  const right = monstersOf(tables, insid, strength);
  const outcomes = Array.from({ length: fightsEach }, (_, seed) =>
    fight(tables, { seed, insid, left: team(growthAt(stage), seed), right }),
  );
  return {
    won: average(outcomes.map(({ win }) => Number(win))),
    left: average(outcomes.map(partLeft)),
    rounds: average(outcomes.map(({ rounds }) => rounds)),
  };
}

/** The strength with which the monsters of a stage are beaten as often as wanted. */
function findStrength(stage: number): number {
  const now = strengthOf(tables, battleOf(stage));
  let [low, high] = [now / 6, now * 6];
  for (let step = 0; step < 9; step++) {
    const middle = Math.sqrt(low * high);
    if (fare(stage, middle).won > wantedAt(stage)) low = middle;
    else high = middle;
  }
  return low;
}

const percent = (part: number): string => `${Math.round(part * 100)}%`;
const row = (cells: readonly (string | number)[]): string => cells.map(cell => String(cell).padStart(8)).join("");

const fitting = process.argv.includes("fit");
console.log(fitting ? "副本id,强度" : row(["stage", "level", "star", "won", "left", "rounds"]));
for (let stage = 1; stage <= stages; stage++) {
  if (fitting) {
    console.log(`${battleOf(stage)},${Math.round(findStrength(stage) * 100)}`);
    continue;
  }
  const { level, star } = growthAt(stage);
  const { won, left, rounds } = fare(stage);
  console.log(row([stage, level, star, percent(won), percent(left), rounds.toFixed(1)]));
}
