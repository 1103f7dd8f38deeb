import { inSeconds } from "#client/game/resource/format/times";
import {
  type Player,
  placeOf,
  RankKind,
  type Row,
  ranking,
  record,
  seconds,
  setPlace,
  type World,
} from "#server/feature";
import type { Entrant, Entry } from "../contests/entrants";
import { strangersOf } from "../contests/strangers";
import { type Standing, startAt } from "./points";

const KIND = RankKind.KINGS_ROAD;
/** The line-up of the kings' road. */
export const LINE_UP = 10;

/** In a new season everybody begins so many tiers lower. */
const fall = 2;

/** The combat power of those who begin, and by how much each tier asks for more. */
const firstPower = 100_000;
const growth = 1.07;
const tierSpan = 100;
/** Players of other servers need so many days to get where their power leads; in the first season they begin with this part. */
const climb = { days: 10, start: 0.35 };

/** The combat power of those who have so many points. It never depends on who asks. */
export const powerAt = (points: number): number => firstPower * growth ** (points / tierSpan);

/** The points to which a combat power leads. */
export const pointsFor = (power: number): number =>
  Math.max(Math.round((tierSpan * Math.log(power / firstPower)) / Math.log(growth)), 0);

/** Somebody as he was when he fought. */
export interface Fighter extends Entry {
  points: number;
  tier: number;
  place: number;
}

/** What somebody has done in a season. */
export interface Feats {
  fights: number;
  wins: number;
  /** Wins in a row, now and at best. */
  streak: number;
  mostWins: number;
  mostTier: number;
  mostPoints: number;
  mostDamage: number;
  /** The strongest whom he has met. */
  toughest?: Pick<Fighter, "name" | "level" | "headId" | "headframeid" | "points" | "power">;
}

const noFeats: Feats = { fights: 0, wins: 0, streak: 0, mostWins: 0, mostTier: 1, mostPoints: 0, mostDamage: 0 };

/** A season that is over for somebody, and where he stood at its end. */
export interface PastSeason extends Feats {
  season: number;
  tier: number;
  points: number;
  place: number;
}

/** The season that runs, from 0, and the first of all that are over. */
export const seasons = record("kingsRoadSeasons", () => ({
  number: -1,
  from: 0,
  leaders: {} as Record<number, netData.Body<netData.stDwrTopRankDetail>[]>,
}));

export const roads = record("kingsRoad", () => ({
  season: -1,
  standing: { tier: 1, points: 0, buffer: 0, fights: 0, wins: 0 },
  feats: { ...noFeats },
  /** The highest tier whose first prize is claimed. */
  claimed: 0,
  /** The highest tier of the season before this one, 0 for who wasn't there. */
  lastBest: 0,
  /** Who was found and waits to be fought, and whom he has met before; 0 for nobody. */
  rival: 0 as Entrant,
  lastRival: 0 as Entrant,
  past: [] as PastSeason[],
}));

export const tiersOf = ({ tables }: World): readonly Row[] => tables.get("mydb_duanwei_tbl").rows;

/** How a player stands in this season. In a new one he begins a little lower than he has ended. */
export function roadOf(player: Player) {
  const { world } = player;
  const own = roads.of(player);
  const { number } = seasons.seenOf(world);
  if (own.season === number) return own;
  const tier = own.season < 0 ? 1 : Math.max(own.standing.tier - fall, 1);
  const standing = startAt(tiersOf(world), tier);
  Object.assign(own, {
    lastBest: own.feats.fights && own.season === number - 1 ? own.feats.mostTier : 0,
    season: number,
    standing,
    feats: { ...noFeats, mostTier: tier, mostPoints: standing.points },
    claimed: 0,
    rival: 0,
  });
  setPlace(player, KIND, standing.points + 1);
  return own;
}

export function setStanding(player: Player, standing: Standing): void {
  roadOf(player).standing = standing;
  setPlace(player, KIND, standing.points + 1);
}

// ---- places

interface Place {
  entrant: Entrant;
  points: number;
}

/** Where players of other servers stand: as far as their combat power leads, but not at once. */
export function strangerPlaces(world: World): Place[] {
  const { from, number } = seasons.seenOf(world);
  const progress = Math.min((seconds() - from) / (climb.days * inSeconds.day), 1);
  return strangersOf(world).map(({ id, power }) => {
    const end = pointsFor(power);
    const start = number > 0 ? Math.max(end - fall * tierSpan, 0) : climb.start * end;
    return { entrant: id, points: Math.round(start + (end - start) * progress) };
  });
}

/** All who stand on the kings' road, the first place first. */
export const placesIn = (world: World): Place[] =>
  [
    ...ranking(world, KIND, -1).map(({ role, value }) => ({ entrant: role, points: value - 1 })),
    ...strangerPlaces(world),
  ].sort((one, other) => other.points - one.points);

/** Where somebody stands. Robots have no place. */
export function placeIn(world: World, entrant: Entrant): Pick<Fighter, "points" | "tier" | "place"> {
  const player = entrant < 0 ? undefined : world.player(entrant);
  const strangers = strangerPlaces(world);
  const ahead = (points: number): number => strangers.filter(place => place.points > points).length;
  if (player) {
    const { points, tier } = roadOf(player).standing;
    return { points, tier, place: ahead(points) + placeOf(player, KIND) };
  }
  const robot = world.tables.get("mydb_duanweijiqiren_tbl_utf8").find(entrant);
  const points = robot?.number("积分") ?? strangers.find(place => place.entrant === entrant)?.points ?? 0;
  const tier = Math.min(Math.floor(points / tierSpan) + 1, tiersOf(world).length);
  return { points, tier, place: robot ? 0 : placesIn(world).findIndex(place => place.entrant === entrant) + 1 };
}
