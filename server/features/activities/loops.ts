import { readPairs } from "#client/game/resource/format/lists";
import { clearRanking, feature, type Player, placeOf, rank, ranking, sendMail, type World } from "#server/feature";
import type { Run } from "./calendar";
import { type Count, counting } from "./counting";
import { activityKind, type Kind, type PlainDeed } from "./kinds";
import { linesOf, Part } from "./Part";
import { prizeLetter } from "./prizes";

declare global {
  // reported by the features that these events belong to
  interface Deeds {
    goldenTouch: object;
    /** A foe of the dreamland was beaten, or driven away. */
    foodRift: object;
    quickHunt: object;
    orderDone: object;
    orderRefresh: object;
    /** A stage of the hero expedition was passed. */
    expedition: object;
    arenaFight: object;
    dailyInstance: object;
    divination: object;
  }
}

/** An event in which one thing is counted. It comes with a tab of goals and, mostly, with prizes for the best. */
interface LoopEvent {
  deed: PlainDeed;
  /** The kind of its tab; that of its prizes is the next one. */
  tab: number;
  /** The number by which "13.50" tells the count; without one the details of the activity do. */
  counter?: number;
  /** The kind of its ranking. */
  ranking?: number;
  hubs?: readonly number[];
}

const LIMITED_TIME = 2;
const NEW_SERVER = 4;

const events: readonly LoopEvent[] = [
  { deed: "goldenTouch", tab: 16, ranking: 13, hubs: [LIMITED_TIME, NEW_SERVER] },
  { deed: "foodRift", tab: 21, ranking: 14, counter: 6 },
  { deed: "quickHunt", tab: 23, ranking: 15, counter: 7 },
  { deed: "orderDone", tab: 25, ranking: 16, counter: 8 },
  { deed: "expedition", tab: 27, counter: 9 },
  { deed: "orderRefresh", tab: 33, ranking: 18, counter: 21 },
  { deed: "arenaFight", tab: 35, ranking: 19, counter: 22 },
  { deed: "dailyInstance", tab: 37, ranking: 20, counter: 23 },
  { deed: "divination", tab: 39, ranking: 21, counter: 24 },
];

/** The numbers by which "13.50" tells what kinds count. */
const counters = new Map<Kind, number>();

/** Declares a kind whose count "13.50" tells. */
export function countedKind(counter: number, kind: Kind<Count>): void {
  const told = activityKind<Count>({ ...kind, tell: ({ player }) => tellCounts(player) });
  counters.set(told, counter);
}

for (const { deed, tab, counter, ranking: kind, hubs = [LIMITED_TIME] } of events) {
  const goals: Kind<Count> = {
    tabs: hubs.map(hub => [hub, tab]),
    ...counting(deed),
    details: ({ kept }) => ({ dbindexvalue: kept.times }),
  };
  if (counter) countedKind(counter, goals);
  else activityKind(goals);
  if (kind)
    prizesForBest(
      counting(deed),
      kind,
      hubs.map(hub => [hub, tab + 1]),
    );
}

/**
 * Prizes for those who have done most of what is counted: a line goes to the places from its first key to its second, when
 * the event is over.
 */
export function prizesForBest({ counts, ...rest }: Partial<Kind<Count>>, kind: number, tabs: [number, number][]): void {
  activityKind<Count>({
    tabs,
    ...rest,
    counts(part, done) {
      const isCounted = counts!(part, done);
      if (isCounted) rank(part.player, kind, part.kept.times);
      return isCounted;
    },
    reaches: () => false,
    details: ({ player }) => ({ rank: placeOf(player, kind) || -1 }),
    ends(world, run) {
      award(world, run, kind);
      clearRanking(world, kind);
    },
  });
}

function award(world: World, { row }: Run, kind: number): void {
  const places = ranking(world, kind, -1);
  for (const { param1, param2, rwd0 } of linesOf(world, row.mainID))
    for (let place = param1; place <= Math.min(param2, places.length); place++)
      sendMail(world.player(places[place - 1].role)!, prizeLetter(row.name, place, readPairs(rwd0, "|", ":")));
}

const eventOf = ({ row }: Run): LoopEvent | undefined =>
  events.find(({ tab, hubs = [LIMITED_TIME] }) => hubs.includes(row.type) && tab === row.subType);

/** Whether an event for something runs; some features give more meanwhile. */
export const runsEvent = (player: Player, deed: PlainDeed): boolean =>
  Part.all(player).some(({ run }) => eventOf(run)?.deed === deed);

/** What is counted for a player, as "13.50" tells it. */
const countsOf = (player: Player): netData.Body<netData.stLoopEvent>[] =>
  Part.all(player).flatMap(({ run, kind, kept }) => {
    const type = counters.get(kind);
    return type ? [{ type, num: (kept as Count).times, ver: run.row.verNo }] : [];
  });

/** All events share a message. What isn't in it doesn't run. */
function tellCounts(player: Player): void {
  player.send("13.50", { info: countsOf(player) });
}

/** An event tells its count itself, but who tells that the last one is over? */
function tellEnd(player: Player): void {
  if (!countsOf(player).length) tellCounts(player);
}

export const loops = feature({ enter: tellEnd, midnight: tellEnd });
