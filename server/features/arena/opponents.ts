import { type Player, pick, record } from "#server/feature";
import { type Entrant, entryOf } from "../contests/entrants";
import { summarize } from "../social/profiles";
import { pointsOf, standings } from "./season";

/** Whom the player may challenge: those who were offered last. */
const offers = record("arenaOffers", () => ({ offered: [] as Entrant[] }));

/** Where opponents stand, as parts of the player's own place: two above him, two near him, one well below. */
const aims = [0.84, 0.93, 1, 1.08, 1.3];
/** Each is one of those who stand nearest there: at least so many, and this part of the player's place. */
const fewest = 4;
const spread = 0.06;

export const isOffered = (player: Player, entrant: Entrant): boolean => offers.of(player).offered.includes(entrant);

/** Finds other opponents. */
export function offerOpponents(player: Player): void {
  const { world, id } = player;
  const own = pointsOf(world, id);
  const others = standings(world)
    .filter(({ role }) => role !== id)
    .map(({ role, value }, place) => ({ role, value, place }));
  const before = others.filter(({ value }) => value > own).length;
  const chosen: Entrant[] = [];
  for (const aim of aims) {
    const near = others
      .filter(({ role }) => !chosen.includes(role))
      .sort((one, other) => Math.abs(one.place - before * aim) - Math.abs(other.place - before * aim))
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
