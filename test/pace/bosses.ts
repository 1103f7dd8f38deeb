// Makes the bosses of the adventure as strong as the teams that should beat them. These are made up: whoever has other heroes
// than a simulated player must not stand before a wall.
//
//   npm run pace -- bosses
import { join } from "node:path";
import { EVENNESS, ExpectedTeams } from "#server/battle/expected";
import { powerOf, type Side, strengthened } from "#server/battle/teams";
import { root } from "#server/settings";
import { Tables } from "#server/world/tables";
import { findEven } from "./even";
import { changeColumn } from "./tables";

/**
 * With which combat power a fight for a stage is even; it grows evenly between those that are named. Each stage asks for a
 * little more than the one before, so that a stronger team stands further on. The stages before these were set by hand.
 */
const powers: readonly (readonly [stage: number, power: number])[] = [
  [44, 101_000],
  [50, 130_000],
  [59, 180_000],
  [69, 235_000],
  [84, 318_000],
  [96, 365_000],
  [108, 415_000],
];
const teamsEach = 60;
/** With so much more than for an even fight players mostly win. */
const advised = 1.03;

const tables = new Tables(join(root, "build/server/tables"));
const teams = ExpectedTeams.of(tables);

function powerFor(stage: number): number {
  const next = powers.findIndex(([named]) => stage < named);
  const [[from, begin], [to, end]] = powers.slice(next < 0 ? -2 : next - 1);
  return begin * (end / begin) ** ((stage - from) / (to - from));
}

/** A made-up team is a little stronger than wanted; here it has to be exactly so strong. */
function teamOf(power: number, seed: number): Side {
  const team = teams.make(power, seed);
  const strength = (EVENNESS * power) / powerOf(team);
  return { units: team.units.map(unit => strengthened(unit, strength)) };
}

const stages = tables.get("mydb_maoxianfuben_tbl").rows.filter(row => row.number("序号") >= powers[0][0]);
const strengths = stages.map(row => {
  const [stage, battle] = [row.number("序号"), row.number("副本编号")];
  const sides = Array.from({ length: teamsEach }, (_, seed) => teamOf(powerFor(stage), seed));
  return [battle, Math.round(100 * findEven(tables, battle, sides))] as const;
});
changeColumn("mydb_server_fightins", "副本id", "强度", new Map(strengths));
const advice = stages.map(row => {
  const stage = row.number("序号");
  return [stage, Math.round((advised * powerFor(stage)) / 100) * 100] as const;
});
changeColumn("mydb_maoxianfuben_tbl", "序号", "推荐战力", new Map(advice));
