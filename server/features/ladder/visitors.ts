import { inSeconds } from "#client/game/resource/format/times";
import { appointment, type Player, pick, record, roll, seconds, type World } from "#server/feature";
import { attackLimit } from "../contests/attacks";
import { type Entrant, isRobot } from "../contests/entrants";
import { strangerOf } from "../contests/strangers";
import { contend } from "./fights";
import { HEROES, placeOn, standings } from "./places";

const pause = 4 * inSeconds.hour;
/** So far below somebody his attackers stand. */
const reach = 12;
/** So many fights of players of other servers there are each time. */
const others = 2;

const kept = record("ladderVisits", () => ({ begun: false }));
const attacks = attackLimit("ladderAttacks", 0.6);

const isStranger = (world: World, entrant: Entrant): boolean => strangerOf(world, entrant) !== undefined;

/** Players of other servers try to pass each other; one of the first three is always among them. */
function contendAbove(world: World): void {
  const near = standings(world).slice(0, reach);
  const target = roll(HEROES);
  const able = near.slice(target + 1).filter(entrant => isStranger(world, entrant));
  if (able.length && isStranger(world, near[target])) contend(world, [pick(able), near[target]]);
}

/** Somebody from below wants a player's place. */
export function attack(player: Player): void {
  const { world, id } = player;
  const place = placeOn(world, id);
  const below = standings(world)
    .slice(place + 1, place + 1 + reach)
    .filter(entrant => isRobot(entrant) || isStranger(world, entrant));
  const strangers = below.filter(entrant => !isRobot(entrant));
  if (!below.length) return;
  contend(world, [pick(strangers.length ? strangers : below), id]);
}

/** The next time is reckoned from now: a world that was closed for a month doesn't make up for it. */
const visit = appointment("ladderVisit", (world: World) => {
  visit.set(world, seconds() + pause, {});
  for (const entrant of [...standings(world)]) {
    const player = isRobot(entrant) || isStranger(world, entrant) ? undefined : world.player(entrant);
    if (!player || !attacks.happensTo(player)) continue;
    attacks.count(player);
    attack(player);
  }
  for (let fight = 0; fight < others; fight++) contendAbove(world);
});

/** From the first player on they come, and have fought before him. */
export function invite(world: World): void {
  if (kept.seenOf(world).begun) return;
  kept.of(world).begun = true;
  for (let fight = 0; fight < others; fight++) contendAbove(world);
  visit.set(world, seconds() + pause, {});
}
