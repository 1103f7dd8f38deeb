// Sends made-up teams through battles against the computer, to see how hard these are for whoever has other heroes.
//
//   node --import tsx server/battle/trial.ts              how teams fare in the adventure that are as strong as expected there
//   node --import tsx server/battle/trial.ts instances    the same for another ladder of battles
//
// `npm run pace -- fit` makes the battles harder or easier.
import { join } from "node:path";
import { root } from "#server/settings";
import { Tables } from "#server/world/tables";
import { ExpectedTeams } from "./expected";
import { fight } from "./fight";
import { monstersOf } from "./teams";

const fightsEach = 100;

const tables = new Tables(join(root, "build/server/tables"));
const teams = ExpectedTeams.of(tables);

/** The battles of a ladder by their columns, with the combat power that players should have there. */
const ladders: { readonly [name: string]: readonly [table: string, battle: string, power: string] } = {
  adventure: ["mydb_server_pace", "副本编号", "战力"],
  instances: ["mydb_richangfuben_tbl_utf8", "副本id", "挑战需求战力"],
  tower: ["mydb_shilianzhitajiangli_tbl", "副本编号", "推荐战力"],
  factions: ["mydb_zhongzuta_tbl", "关卡id", "推荐战力"],
  book: ["mydb_GuoGuanZhanJiang_tbl", "引用副本id", "副本推荐战力"],
  mirages: ["mydb_shenlonghuanjing_tbl", "副本id", "战斗力"],
  diceBoard: ["mydb_qimiaorobot_tbl", "副本id", "战力"],
  territories: ["mydb_SeizeTerritory_tbl", "副本编号", "怪物战力"],
};

const average = (values: readonly number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;
const percent = (part: number): string => `${Math.round(part * 100)}%`;
const show = (cells: readonly (string | number)[]): string => cells.map(cell => String(cell).padStart(8)).join("");

const [name = "adventure"] = process.argv.slice(2);
const ladder = ladders[name];
if (!ladder) throw new Error(`there are ${Object.keys(ladders).join(", ")}, but no ${name}`);
const [table, battleColumn, powerColumn] = ladder;
console.log(show(["battle", "power", "won", "left", "rounds"]));
for (const row of tables.get(table).rows) {
  const [insid, power] = [row.number(battleColumn), row.number(powerColumn)];
  const right = monstersOf(tables, insid);
  const outcomes = Array.from({ length: fightsEach }, (_, seed) =>
    fight(tables, { seed, insid, left: teams.make(power, seed), right }),
  );
  const won = average(outcomes.map(({ win }) => Number(win)));
  const left = average(outcomes.map(({ life }) => average(life.left)));
  const rounds = average(outcomes.map(outcome => outcome.rounds));
  console.log(show([insid, power, percent(won), percent(left), rounds.toFixed(1)]));
}
