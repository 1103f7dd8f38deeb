import { inSeconds } from "#client/game/resource/format/times";
import { appointment, pick, record, seconds, type World } from "#server/feature";
import { attackLimit } from "../contests/attacks";
import { type Entrant, isRobot } from "../contests/entrants";
import { keepMeeting, meet } from "../contests/fights";
import { isUnplayed } from "../social/unplayed";
import { conclude, GROUND } from "./fights";
import { standings } from "./season";

const pause = 4 * inSeconds.hour;
/** How far away from a player his attackers stand. */
const reach = 8;
/** So many fights of others can be watched each time. */
const others = 2;

const kept = record("arenaVisits", () => ({ begun: false }));
const attacks = attackLimit("arenaAttacks", 0.6);

function fightOf(world: World, attacker: Entrant, defender: Entrant): void {
  const meeting = meet({ world, insid: GROUND, sides: [attacker, defender] });
  conclude(world, [attacker, defender], keepMeeting(world, meeting), meeting.winner === 0);
}

/** Robots and roles that nobody plays challenge those who stand near them. The next time is reckoned from now. */
const visit = appointment("arenaVisit", (world: World) => {
  visit.set(world, seconds() + pause, {});
  const places = standings(world).map(({ role }) => role);
  const played = places.filter(role => !isRobot(role) && !isUnplayed(world.player(role)!));
  const hosts = places.filter(role => !played.includes(role));
  const near = (place: number): Entrant[] => {
    const around = places.slice(Math.max(place - reach, 0), place + reach + 1);
    return around.filter(one => one !== places[place] && hosts.includes(one));
  };
  for (const role of played) {
    const player = world.player(role)!;
    const attackers = attacks.happensTo(player) ? near(places.indexOf(role)) : [];
    if (!attackers.length) continue;
    attacks.count(player);
    fightOf(world, pick(attackers), role);
  }
  for (let fight = 0; fight < others; fight++) {
    const host = pick(hosts);
    const rivals = near(places.indexOf(host));
    if (rivals.length) fightOf(world, pick(rivals), host);
  }
});

/** From the first player on they come. */
export function invite(world: World): void {
  if (kept.of(world).begun) return;
  kept.of(world).begun = true;
  visit.set(world, seconds() + pause, {});
}
