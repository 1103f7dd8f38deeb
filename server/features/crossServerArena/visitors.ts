/*
 * Keeps matches coming in the arena without a player having to start them. The first call to
 * invite sets a visit one hour ahead, and each visit sets the next. While a season runs, a visit
 * first sends strangers against players in the ranking, then adds matches in which strangers are
 * hosts. Both go through attack, which plays the teams against each other and moves the points.
 */
import { inSeconds } from "#client/game/resource/format/times";
import { appointment, pick, record, seconds, type World } from "#server/feature";
import { attackLimit } from "../contests/attacks";
import type { Entrant } from "../contests/entrants";
import { strangersOf } from "../contests/strangers";
import { isUnplayed } from "../social/unplayed";
import { conclude, play } from "./match";
import { tellAttack } from "./news";
import { teamsOf } from "./rivals";
import { season, standings } from "./season";

/** So many of those who stand nearest to a player may come. */
const nearest = 6;
/** So many matches strangers have among themselves each hour. */
const others = 2;

const kept = record("crossServerArenaVisits", () => ({ begun: false }));
const attacks = attackLimit("crossServerArenaAttacks", 0.25);

function attack(world: World, attacker: Entrant, defender: Entrant): void {
  const [own, other] = [attacker, defender].map(id => teamsOf(world, id));
  if (own && other) conclude(world, [attacker, defender], play(world, own, other));
}

/** Strangers challenge those who stand near them. The next time is reckoned from now. */
const visit = appointment("crossServerArenaVisit", (world: World) => {
  // Comes before the check of the season: a return without it would end the chain, since begun
  // keeps invite from setting it again.
  visit.set(world, seconds() + inSeconds.hour, {});
  if (!season.now(world)) return;
  // A copy of the order before this visit, so points that move below don't change who counts as
  // near.
  const places = standings(world).map(({ role }) => role);
  const strangers = strangersOf(world).map(({ id }) => id);
  const near = (id: Entrant): Entrant[] => {
    // For somebody at index 10, strangers at 8 and 13 are 2 and 3 away, so the one at 8 comes
    // first.
    const farness = (one: Entrant): number => Math.abs(places.indexOf(one) - places.indexOf(id));
    return strangers
      .filter(one => one !== id)
      .sort((one, other) => farness(one) - farness(other))
      .slice(0, nearest);
  };
  for (const id of places) {
    const player = id > 0 && !strangers.includes(id) ? world.player(id) : undefined;
    if (!player || isUnplayed(player) || !attacks.happensTo(player)) continue;
    attacks.count(player);
    attack(world, pick(near(id)), id);
    tellAttack(player);
  }
  for (let match = 0; match < others; match++) {
    const host = pick(strangers);
    attack(world, pick(near(host)), host);
  }
});

/** From the first player on they come. */
export function invite(world: World): void {
  if (kept.seenOf(world).begun) return;
  kept.of(world).begun = true;
  visit.set(world, seconds() + inSeconds.hour, {});
}
