import type { Player } from "#server/feature";
import { achievements } from "#server/features/achievements";
import { formationArrays } from "#server/features/heroes/arrays";
import { beasts } from "#server/features/heroes/beasts";
import { crystal } from "#server/features/heroes/crystal";
import { kept } from "#server/features/heroes/crystal/resonance";
import { deputies } from "#server/features/heroes/deputies";
import { elixirs } from "#server/features/heroes/elixirs";
import { equipment } from "#server/features/heroes/equipment";
import { growth } from "#server/features/heroes/growth";
import { library } from "#server/features/heroes/library";
import { lineUps } from "#server/features/heroes/lineUps";
import { platform } from "#server/features/heroes/platform";
import { refining } from "#server/features/heroes/refining";
import { roster } from "#server/features/heroes/roster";
import { shrine } from "#server/features/heroes/shrine";
import { skills } from "#server/features/heroes/skills";
import { stars } from "#server/features/heroes/stars";
import { swap } from "#server/features/heroes/swap";
import { trial } from "#server/features/heroes/trial";

/**
 * All that the server does with heroes: `joinWorld(...heroFeatures)`. Then `server.change(player => player.heroes.add(10305))`
 * gives the player a hero, and `player.heroes.add(10306, { lev: 120, insqua: 6 })` one who has grown.
 */
export const heroFeatures = [
  ...[roster, library, equipment, lineUps, formationArrays, achievements],
  ...[growth, stars, skills, shrine, swap, trial],
];

/** What heroes have by others who stay at home: `joinWorld(...heroFeatures, ...companionFeatures)`. */
export const companionFeatures = [crystal, refining, elixirs, beasts, deputies, platform];

/** Makes the resonance crystal as high as the next stars of great heroes ask for. */
export function raiseCrystal(player: Player, level = 400): void {
  player.world.change(() => {
    kept.of(player).level = level;
  });
}
