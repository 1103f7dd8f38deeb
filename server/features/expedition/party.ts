import { heroPower } from "#client/gamePlay/rules/combatPower";
import { constants } from "#client/gamePlay/rules/constants";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import type { Player } from "#server/feature";
import { strengthOf } from "../heroes/strength";
import { partyKind } from "../parties";
import { lifeOf, runOf } from "./run";

/** The heroes who fight for the player on his way. */
export const party = partyKind({
  type: 1,
  lifeOf: (player, hero) => lifeOf(runOf(player), hero),
  lent: player => runOf(player).hired,
  leastLevel: ({ world }) => world.tables.constant(constants.EXPEDITION_LEVEL),
});

/** The combat power of the player's best heroes who could stand together. */
export function bestPowerOf(player: Player): number {
  const best = new Map<number, number>();
  for (const hero of player.heroes.all) {
    const { sign } = player.heroes.formOf(hero);
    best.set(sign, Math.max(best.get(sign) ?? 0, heroPower(strengthOf(player, hero))));
  }
  const strongest = [...best.values()].sort((one, other) => other - one).slice(0, PLACES);
  return strongest.reduce((sum, power) => sum + power, 0);
}
