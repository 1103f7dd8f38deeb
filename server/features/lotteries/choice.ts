/*
 * Sets up two tabs of draws on which the request names the hero who is promised, and counts draws
 * towards prizes. For each tab, wishedDraws registers the draws and also an activity whose
 * progress is read back from them. The last call counts the draws of the first tab once more, in a
 * record of its own, for prizes that go with a ranking.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { pbQueryChoukaRet as codes } from "#messages/codes";
import type { Deed, Player } from "#server/feature";
import type { Count } from "../activities/counting";
import { eventDraws } from "../activities/draws";
import { activityKind } from "../activities/kinds";
import { prizesForBest } from "../activities/loops";
import { drawnIn, isFreeNow } from "../draws/draws";
import type { DrawKind } from "../draws/kinds";

const SUN_AND_MOON = 93;
const RANKING = 29;

const isOf =
  (draw: number) =>
  (deed: Deed): boolean =>
    deed.name === "draw" && deed.type === draw;

/**
 * Draws in which the player says himself who is promised to him.
 * @param table the heroes among whom he chooses, and after how many draws each comes for sure
 */
function wishedDraws(tab: [type: number, subType: number], draw: number, table: string, kind: Partial<DrawKind> = {}) {
  // Undefined for a hero who has no row in the table; check relies on this to refuse him.
  const promiseOf = ({ world }: Player, hero: number): number | undefined =>
    world.tables.get(table).find(hero)?.number("保底次数");
  const draws = eventDraws([tab], {
    types: [draw],
    ...kind,
    check(draw) {
      if (promiseOf(draw.player, draw.request.herocardid) === undefined) draw.refuse(codes.EC_NOCARD);
    },
    promise: ({ player, request: { herocardid } }) => ({
      after: promiseOf(player, herocardid) ?? 0,
      holds: ({ type }) => type === herocardid,
    }),
  });
  activityKind({
    tabs: [tab],
    inRounds: true,
    // Nothing is stored here: the deed only signals a change, and progress asks for the draws
    // since the run began.
    counts: (_, deed) => isOf(draw)(deed),
    progress: ({ player, run }) => drawnIn(player, draws, run.begin),
    dot: ({ player }) => isFreeNow(player, draws),
  });
}

wishedDraws([38, 91], SUN_AND_MOON, "mydb_yinyangjueze_tbl", { ingotDraws: constants.WISH_INGOT_DRAWS });
wishedDraws([12, 42], 49, "mydb_zixuanzhaomu_tbl");

prizesForBest(
  {
    start: (): Count => ({ times: 0 }),
    counts({ kept }, deed) {
      const isCounted = isOf(SUN_AND_MOON)(deed);
      // A deed can stand for several draws, so ten at once add 10.
      if (isCounted) kept.times += deed.count;
      return isCounted;
    },
    progress: ({ kept }) => kept.times,
  },
  RANKING,
  [[38, 93]],
);
