import type { Hero, Player } from "#server/feature";
import { lineUpsOf } from "#server/features/heroes/formations";

/** Gives a player new heroes, who stand in a line-up of his from the first position on. */
export function setLineUp(player: Player, type: number, forms: readonly number[], grown: Partial<Hero>): void {
  const heroes = forms.map(form => player.heroes.add(form, grown));
  lineUpsOf(player)[type].heroes = heroes.map(({ cardonlyid: id }, pos) => ({ id, pos }));
}
