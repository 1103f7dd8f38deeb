// Sends made-up teams through battles against the computer, to see how hard these are.
//
//   node --import tsx server/battle/trial.ts              how a team fares in the adventure that has grown as expected
//   node --import tsx server/battle/trial.ts instances    the same for another ladder of battles
//   node --import tsx server/battle/trial.ts ... fit      the rows of mydb_server_fightins with which it wins as often as wanted
import { join } from "node:path";
import { root } from "#server/settings";
import { Tables } from "#server/world/tables";
import { ExpectedTeams, growthAt } from "./expected";
import { fight, type Outcome } from "./fight";
import { monstersOf, strengthOf } from "./teams";

/** A battle, and who comes there. */
interface Step {
  battle: number;
  /** The stage of the adventure at which players are expected to try it. */
  stage: number;
  /** How often they should win. */
  wanted: number;
  /** In place of that it tells how much life they should have left. */
  byLife?: boolean;
}

const fightsEach = 100;

const tables = new Tables(join(root, "build/res/template/templates"), join(root, "build/server/tables"));
const teams = new ExpectedTeams(tables);

/** The bosses within a chapter are hard, and the last one holds a player up until he has grown. */
const wantedAt = (stage: number): number => (stage % 12 === 0 ? 0.4 : stage % 4 === 0 ? 0.65 : 0.9);

/** Battles whose table tells the combat power that they ask for. */
const byPower = (table: string, battle: string, power: string): Step[] =>
  tables
    .get(table)
    .rows.map(row => ({ battle: row.number(battle), stage: teams.stageWith(row.number(power)), wanted: 0.85 }));

const ladders: { readonly [name: string]: () => Step[] } = {
  adventure: () =>
    tables.get("mydb_maoxianfuben_tbl").rows.map(row => {
      const stage = row.number("序号");
      return { battle: row.number("副本编号"), stage, wanted: wantedAt(stage) };
    }),
  instances: () => byPower("mydb_richangfuben_tbl_utf8", "副本id", "挑战需求战力"),
  // whoever is as strong as his floor can go on for a while
  endless: () =>
    tables.get("mydb_wujinshilian_tbl").rows.map(row => ({
      battle: row.number("副本id"),
      stage: Math.round(28 + (row.number("波数") - 1) * 1.25),
      wanted: 0.85,
      byLife: true,
    })),
  tower: () => byPower("mydb_shilianzhitajiangli_tbl", "副本编号", "推荐战力"),
  factions: () => byPower("mydb_zhongzuta_tbl", "关卡id", "推荐战力"),
  book: () => byPower("mydb_GuoGuanZhanJiang_tbl", "引用副本id", "副本推荐战力"),
};

const average = (values: readonly number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;

const partLeft = ({ life }: Outcome): number => average(life.left);

/** How a team fares in a battle; parts of 1, and rounds. */
function fare({ battle, stage }: Step, strength?: number): { won: number; left: number; rounds: number } {
  const right = monstersOf(tables, battle, strength);
  const outcomes = Array.from({ length: fightsEach }, (_, seed) =>
    fight(tables, { seed, insid: battle, left: teams.make(growthAt(stage), seed), right }),
  );
  return {
    won: average(outcomes.map(({ win }) => Number(win))),
    left: average(outcomes.map(partLeft)),
    rounds: average(outcomes.map(({ rounds }) => rounds)),
  };
}

/** The strength with which the monsters of a battle are beaten as often as wanted. */
function findStrength(step: Step): number {
  const now = strengthOf(tables, step.battle);
  let [low, high] = [now / 6, now * 6];
  for (let turn = 0; turn < 9; turn++) {
    const middle = Math.sqrt(low * high);
    const { won, left } = fare(step, middle);
    if ((step.byLife ? left : won) > step.wanted) low = middle;
    else high = middle;
  }
  return low;
}

const percent = (part: number): string => `${Math.round(part * 100)}%`;
const row = (cells: readonly (string | number)[]): string => cells.map(cell => String(cell).padStart(8)).join("");

const [name = "adventure"] = process.argv.slice(2).filter(word => word !== "fit");
const ladder = ladders[name];
if (!ladder) throw new Error(`there are ${Object.keys(ladders).join(", ")}, but no ${name}`);
const fitting = process.argv.includes("fit");
console.log(fitting ? "副本id,强度" : row(["battle", "stage", "level", "star", "won", "left", "rounds"]));
for (const step of ladder()) {
  if (fitting) {
    console.log(`${step.battle},${Math.round(findStrength(step) * 100)}`);
    continue;
  }
  const { level, star } = growthAt(step.stage);
  const { won, left, rounds } = fare(step);
  console.log(row([step.battle, step.stage, level, star, percent(won), percent(left), rounds.toFixed(1)]));
}
