import { inSeconds } from "#client/game/resource/format/times";
import { appointment, dailyRecord, happens, type Player, pick, record, seconds, type World } from "#server/feature";
import type { Entrant } from "../contests/entrants";
import { strangersOf } from "../contests/strangers";
import { isUnplayed } from "../social/unplayed";
import { conclude, play } from "./match";
import { tellAttack } from "./news";
import { teamsOf } from "./rivals";
import { season, standings } from "./season";

/** A player is attacked so often a day at most, and not when he has been away for long. */
const mostAttacks = 3;
const patience = 7 * inSeconds.day;
/** How likely that is each hour, and how many of those who stand nearest to him may come. */
const chance = 0.25;
const nearest = 6;
/** So many matches strangers have among themselves each hour. */
const others = 2;

const kept = record("crossServerArenaVisits", () => ({ begun: false }));
const attacks = dailyRecord("crossServerArenaAttacks", () => ({ count: 0 }));

function attack(world: World, attacker: Entrant, defender: Entrant): void {
  const [own, other] = [attacker, defender].map(id => teamsOf(world, id));
  if (own && other) conclude(world, [attacker, defender], play(world, own, other));
}

const isAtHome = (player: Player): boolean =>
  player.role.seen > seconds() - patience && attacks.of(player).count < mostAttacks && happens(chance);

/** Strangers challenge those who stand near them. The next time is reckoned from now. */
const visit = appointment("crossServerArenaVisit", (world: World) => {
  visit.set(world, seconds() + inSeconds.hour, {});
  if (!season.now(world)) return;
  const places = standings(world).map(({ role }) => role);
  const strangers = strangersOf(world).map(({ id }) => id);
  const near = (id: Entrant): Entrant[] => {
    const farness = (one: Entrant): number => Math.abs(places.indexOf(one) - places.indexOf(id));
    return strangers
      .filter(one => one !== id)
      .sort((one, other) => farness(one) - farness(other))
      .slice(0, nearest);
  };
  for (const id of places) {
    const player = id > 0 && !strangers.includes(id) ? world.player(id) : undefined;
    if (!player || isUnplayed(player) || !isAtHome(player)) continue;
    attacks.of(player).count++;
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
