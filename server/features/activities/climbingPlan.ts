import { readPairs } from "#client/game/resource/format/lists";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { activityRow } from "#client/gamePlay/rules/activityTables";
import { stClickOAItem as codes } from "#messages/codes";
import { type Counts, countDeed, feature, INGOT, type Player, progressOf, type World } from "#server/feature";
import "../goals";
import { activityKind } from "./kinds";
import { tellChanges } from "./news";
import { linesOf, Part } from "./Part";

/** That of newcomers, and one that comes by the calendar. */
const editions = [5, 6];
const BOXES = 5;
const days = [1, 2, 3, 4, 6, 7, 8];
/** What a claimed goal is worth. */
const POINTS = 10;
/** The page of a day on which lines are goods. */
const GOODS = "4";

const tabs = (kinds: readonly number[]) =>
  editions.flatMap(family => kinds.map((kind): [number, number] => [family, kind]));
const isGoods = ({ tabBgRes }: ActivityLine): boolean => tabBgRes === GOODS;

/** What was done since the first day, and how many goals were claimed. */
interface Climb {
  counts: Counts;
  claimed: number;
}

const goal = (type: number) => ({ id: type, type });

const listGoals = (world: World, family: number) => {
  const rows = world.tables.get("mydb_huodongzhu_tbl_utf8").as(activityRow);
  const lines = rows.filter(({ type }) => type === family).flatMap(({ mainID }) => linesOf(world, mainID));
  return [...new Set(lines.filter(line => line.param2 && !isGoods(line)).map(({ param2 }) => param2))].map(goal);
};

/** The goals of each edition, for each world. */
const known = new WeakMap<World, Map<number, ReturnType<typeof listGoals>>>();

/** What the goals of all days count, also of those to come. */
function goalsOf({ player: { world }, run: { row } }: Part<Climb>): ReturnType<typeof listGoals> {
  const goals = known.get(world) ?? new Map();
  known.set(world, goals);
  if (!goals.has(row.type)) goals.set(row.type, listGoals(world, row.type));
  return goals.get(row.type);
}

/** The boxes that open with the points of the plan. */
const boxes = activityKind<Climb>({
  tabs: tabs([BOXES]),
  start: () => ({ counts: {}, claimed: 0 }),
  counts(part, deed) {
    countDeed(() => part.kept.counts, goalsOf(part), deed);
    part.player.atEnd(tellNews);
    return false;
  },
  progress: ({ kept }) => kept.claimed * POINTS,
  // the goals of all days, which bring points for the boxes too
  takeRest(part) {
    const left = part.family.flatMap(day =>
      day.lines.filter(
        line => line.param2 && !isGoods(line) && !day.claimsOf(line) && reachedIn(part, line.param2) >= line.param1,
      ),
    );
    part.kept.claimed += left.length;
    return left.flatMap(({ rwd0 }) => readPairs(rwd0, "|", ":"));
  },
  tell: ({ player }) => tellProgress(player),
});

/** The goals of a day, and its goods. */
activityKind({
  tabs: tabs(days),
  progress: (part, line) => (isGoods(line) ? 0 : reachedIn(climbOf(part), line.param2)),
  reaches(part, line) {
    if (isGoods(line)) return part.player.vipLevel >= line.param2;
    return part.progressOf(line) >= line.param1;
  },
  refusal: (_, line) => (isGoods(line) ? codes.EC_VIP : codes.EC_VAL),
  price: line => (isGoods(line) && line.param1 ? [{ type: INGOT, value: line.param1 }] : []),
  claimed(part, line) {
    if (isGoods(line)) return;
    const climb = climbOf(part);
    climb.kept.claimed++;
    tellChanges([climb]);
  },
});

const climbsOf = (player: Player) =>
  Part.all(player).filter(({ kind }) => (kind as unknown) === boxes) as unknown as Part<Climb>[];

/** The plan to which a day belongs. */
const climbOf = ({ player, run }: Part): Part<Climb> =>
  climbsOf(player).find(climb => climb.run.row.type === run.row.type)!;

const reachedIn = ({ player, kept }: Pick<Part<Climb>, "player" | "kept">, type: number): number =>
  progressOf(player, goal(type), kept.counts);

const progressFor = (player: Player): netData.Body<netData.stClimbingPlanInfomation> => {
  // of two that run, players see the last one
  const climb = climbsOf(player).at(-1);
  if (!climb) return { climbingisopen: false };
  const { kept } = climb;
  const values = goalsOf(climb).map(({ type }) => ({ conditiontype: type, data: reachedIn({ player, kept }, type) }));
  return {
    climbingisopen: true,
    climbingver: climb.run.row.verNo,
    infos: [{ conditiontype: 0, data: kept.claimed * POINTS }, ...values],
  };
};

/** What the clients of players in the game know. */
const told = new WeakMap<Player, string>();

function tellProgress(player: Player): void {
  const progress = progressFor(player);
  told.set(player, JSON.stringify(progress));
  player.send("13.41", progress);
}

/** Much of it is read from the player, so that nobody reports when it changes. */
function tellNews(player: Player): void {
  if (!player.connection || told.get(player) === JSON.stringify(progressFor(player))) return;
  const families = climbsOf(player).map(({ run }) => run.row.type);
  tellChanges(Part.all(player).filter(({ run }) => families.includes(run.row.type)));
}

/** The climbing plan: goals for each of seven days, and boxes for who has reached many of them. */
export const climbingPlan = feature({ "13.41": tellProgress });
