import { fight } from "#server/battle/fight";
import { monstersOf, type Side, strengthOf } from "#server/battle/teams";
import type { Tables } from "#server/world/tables";

const steps = 8;

/** The strength with which the monsters of a battle would win every other time against these teams. */
export function findEven(tables: Tables, battle: number, teams: readonly Side[]): number {
  const now = strengthOf(tables, battle);
  let [low, high] = [now / 8, now * 8];
  for (let step = 0; step < steps; step++) {
    const middle = Math.sqrt(low * high);
    const right = monstersOf(tables, battle, middle);
    const wins = teams.filter((left, seed) => fight(tables, { seed, insid: battle, left, right }).win).length;
    if (wins >= teams.length / 2) low = middle;
    else high = middle;
  }
  return low;
}
