import { dailyRecord, type Player, pick, snapshot, type World } from "#server/feature";
import { type Entrant, isRobot, playerOf } from "../contests/entrants";
import { isUnplayed } from "../social/unplayed";
import { powerOf, strengthOf, summaryOf } from "./rivals";
import { standings } from "./season";

/** How strong the three opponents are beside what the player attacks with. */
const aims = [0.88, 0.97, 1.05];
/** Anybody who lies so near to an aim may be the one. */
const reach = 0.05;
/** Players of this server are met from so far away. */
const wideReach = 0.15;

/** An opponent with the rank by which the player names him. */
interface Offer {
  id: Entrant;
  rank: number;
  points: number;
}

/** Ranks and points are those of the moment in which they were offered; each day begins with others. */
const offers = dailyRecord("crossServerArenaOffers", () => ({ offered: [] as Offer[] }));

interface Candidate extends Offer {
  power: number;
  isNeighbour: boolean;
}

const candidates = snapshot((world): readonly Candidate[] =>
  standings(world).flatMap(({ role: id, value: points }, index) => {
    const power = powerOf(world, id);
    const neighbour = playerOf(world, id);
    if (!power || (neighbour && isUnplayed(neighbour))) return [];
    return { id, rank: index + 1, points, power, isNeighbour: neighbour !== undefined };
  }),
);

/** Finds other opponents, by what they have and not by their points. */
export function offerRivals(player: Player): void {
  const own = Math.max(strengthOf(player), 1);
  const before = offers.of(player).offered.map(({ id }) => id);
  const left = candidates(player).filter(({ id }) => id !== player.id);
  const chosen: Offer[] = [];
  for (const aim of aims) {
    const farness = ({ power }: Candidate): number => Math.abs(power / own - aim);
    const isNew = ({ id }: Candidate): boolean => !before.includes(id);
    const near = left.filter(one => farness(one) < reach);
    const found =
      left.find(one => one.isNeighbour && isNew(one) && farness(one) < wideReach) ??
      [near.filter(isNew), near].flatMap(list => (list.length ? pick(list) : []))[0] ??
      left.toSorted((one, other) => farness(one) - farness(other))[0];
    if (!found) continue;
    left.splice(left.indexOf(found), 1);
    const { id, rank, points } = found;
    chosen.push({ id, rank, points });
  }
  offers.of(player).offered = chosen;
}

/** The opponent whom a player means with this rank. */
export const findOffer = (player: Player, rank: number): Entrant | undefined =>
  offers.of(player).offered.find(offer => offer.rank === rank)?.id;

const showOffer = (world: World, { id, rank, points }: Offer): netData.Body<netData.pbLeiTaiFightTargets> => ({
  target: summaryOf(world, id),
  botid: isRobot(id) ? id : 0,
  rank,
  point: points,
});

/** The opponents as the client shows them. */
export function showRivals(player: Player): netData.Body<netData.pbLeiTaiFightTargets>[] {
  if (!offers.of(player).offered.length) offerRivals(player);
  return offers.of(player).offered.map(offer => showOffer(player.world, offer));
}
