import { constants } from "#client/gamePlay/rules/constants";
import { record, type World } from "#server/feature";
import { type Entrant, isRobot } from "../contests/entrants";
import { strangersOf } from "../contests/strangers";

/** So many of the first are celebrated; none of them is a robot at the beginning. */
export const HEROES = 3;

/** Who stands on the ladder, the first place first. */
const kept = record("ladder", () => ({ places: [] as Entrant[] }));

/** Players of other servers and robots, by their strength. Stronger robots than the third of the players stay away. */
function seat(world: World): Entrant[] {
  const strangers = strangersOf(world);
  const robots = world.tables.get("mydb_tiantijiqiren_tbl_utf8").rows.map(row => ({
    id: -row.number("机器人id"),
    power: row.number("战力"),
  }));
  const { power: most } = strangers[HEROES - 1];
  return [...strangers, ...robots.filter(({ power }) => power < most)]
    .sort((one, other) => other.power - one.power)
    .slice(0, world.tables.constant(constants.LADDER_PLACES))
    .map(({ id }) => id);
}

/** All who stand on the ladder, the first place first. It fills when somebody asks for the first time. */
export function standings(world: World): readonly Entrant[] {
  if (!kept.seenOf(world).places.length) kept.of(world).places = seat(world);
  return kept.seenOf(world).places;
}

/** Whether anybody has asked yet. */
export const isFilled = (world: World): boolean => kept.seenOf(world).places.length > 0;

/** Where somebody stands, from 0; -1 for who has no place. */
export const placeOn = (world: World, entrant: Entrant): number => standings(world).indexOf(entrant);

/**
 * Whoever beats somebody above him takes his place, and the loser that of the winner. Behind the last one there is room only
 * until the ladder is full.
 */
export function climb(world: World, winner: Entrant, loser: Entrant): void {
  const [from, to] = [winner, loser].map(entrant => placeOn(world, entrant));
  if (to < 0 || (from >= 0 && from < to)) return;
  const { places } = kept.of(world);
  places[to] = winner;
  if (from >= 0) places[from] = loser;
  else if (places.length < world.tables.constant(constants.LADDER_PLACES)) places.push(loser);
}

/** The first three as far as they are players, with their places. */
export const heroesOf = (world: World): { entrant: Entrant; place: number }[] =>
  standings(world)
    .slice(0, HEROES)
    .map((entrant, place) => ({ entrant, place }))
    .filter(({ entrant }) => !isRobot(entrant));
