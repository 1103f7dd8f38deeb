// Makes the bosses of the adventure as strong as the teams that should beat them. These are made up: whoever has other heroes
// than a simulated player must not stand before a wall.
//
//   npm run pace -- bosses
import { join } from "node:path";
import { ExpectedTeams, evened } from "#server/battle/expected";
import { root } from "#server/settings";
import { Tables } from "#server/world/tables";
import { findEven } from "./even";
import { changeColumn } from "./tables";

/**
 * With which combat power a fight for a stage is even; it grows evenly between those that are named. Each stage asks for a
 * little more than the one before, so that a stronger team stands further on. The stages before these were set by hand.
 */
const powers: readonly (readonly [stage: number, power: number])[] = [
  [44, 115_000],
  [60, 216_000],
  [72, 278_000],
  [84, 330_000],
  [96, 450_000],
];
const teamsEach = 60;

const tables = new Tables(join(root, "build/server/tables"));
const teams = ExpectedTeams.of(tables);

function powerFor(stage: number): number {
  const next = powers.findIndex(([named]) => stage < named);
  const [[from, begin], [to, end]] = powers.slice(next < 0 ? -2 : next - 1);
  return begin * (end / begin) ** ((stage - from) / (to - from));
}

const strengths = tables.get("mydb_maoxianfuben_tbl").rows.flatMap(row => {
  const [stage, battle] = [row.number("序号"), row.number("副本编号")];
  if (stage < powers[0][0]) return [];
  const sides = Array.from({ length: teamsEach }, (_, seed) => ({
    units: evened(teams.make(powerFor(stage), seed).units),
  }));
  return [[battle, Math.round(100 * findEven(tables, battle, sides))] as const];
});
changeColumn("mydb_server_fightins", "副本id", "强度", new Map(strengths));
