import { type Player, pick, record } from "#server/feature";
import { type Entrant, entryOf } from "../contests/entrants";
import { summarize } from "../social/profiles";
import { pointsFor, pointsOf, standings } from "./season";

/** Whom the player may challenge: those who were offered last. */
const offers = record("arenaOffers", () => ({ offered: [] as Entrant[] }));

/** How far from the player's place opponents stand, as parts of it: two above him, two near him, one well below. */
const aims = [-0.16, -0.07, 0, 0.08, 0.3];
/** Near the top they stand as far apart as they do around this place. */
const leastReach = 40;
/** Each is one of those who stand nearest there: at least so many, and this part of the player's place. */
const fewest = 4;
const spread = 0.06;

export const isOffered = (player: Player, entrant: Entrant): boolean => offers.of(player).offered.includes(entrant);

/** Finds other opponents. Whoever stands lower than he belongs meets those who are as strong as he is. */
export function offerOpponents(player: Player): void {
  const { world, id } = player;
  const own = Math.max(pointsOf(world, id), pointsFor(world, entryOf(world, id)!.power));
  const others = standings(world)
    .filter(({ role }) => role !== id)
    .map(({ role, value }, place) => ({ role, value, place }));
  const before = others.filter(({ value }) => value > own).length;
  const chosen: Entrant[] = [];
  for (const aim of aims) {
    const wanted = before + aim * Math.max(before, leastReach);
    const near = others
      .filter(({ role }) => !chosen.includes(role))
      .sort((one, other) => Math.abs(one.place - wanted) - Math.abs(other.place - wanted))
      .slice(0, Math.max(fewest, Math.round(before * spread)));
    if (near.length) chosen.push(pick(near).role);
  }
  offers.of(player).offered = chosen;
}

/** The opponents as the client shows them. Of robots it knows everything but their points. */
export function showOpponents(player: Player): netData.Body<netData.pbFightTarget>[] {
  const { world } = player;
  if (!offers.of(player).offered.length) offerOpponents(player);
  return offers.of(player).offered.flatMap(entrant => {
    const entry = entryOf(world, entrant);
    if (!entry) return [];
    const { role, robot, name, level, power, sex } = entry;
    return {
      name,
      onlyid: role,
      botid: robot,
      lev: level,
      fightscore: power,
      sex,
      racepoint: pointsOf(world, entrant),
      simpledisplayinfo: role ? summarize(world.player(role)!) : undefined,
    };
  });
}
