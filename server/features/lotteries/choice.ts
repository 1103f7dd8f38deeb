import { pbQueryChoukaRet as codes } from "#messages/codes";
import type { Deed, Player } from "#server/feature";
import type { Count } from "../activities/counting";
import { eventDraws } from "../activities/draws";
import { activityKind } from "../activities/kinds";
import { prizesForBest } from "../activities/loops";
import { countedOf } from "../draws/draws";

const DRAW = 93;
const RANKING = 29;
/** The constant that says how many draws a day can be paid with ingots. */
const INGOT_DRAWS = 582;

/** The hero whom the player waits for: after how many draws he comes for sure. */
const wishOf = ({ world }: Player, hero: number): number | undefined =>
  world.tables.get("mydb_yinyangjueze_tbl").find(hero)?.number("保底次数");

/** Draws in which the player says himself who is promised to him. */
const choices = eventDraws([[38, 91]], {
  types: [DRAW],
  ingotDraws: INGOT_DRAWS,
  check(draw) {
    if (wishOf(draw.player, draw.request.herocardid) === undefined) draw.refuse(codes.EC_NOCARD);
  },
  promise: ({ player, request: { herocardid } }) => ({
    after: wishOf(player, herocardid) ?? 0,
    holds: ({ type }) => type === herocardid,
  }),
});

const isChoice = (deed: Deed): boolean => deed.name === "draw" && deed.type === DRAW;

activityKind({
  tabs: [[38, 91]],
  inRounds: true,
  counts: (_, deed) => isChoice(deed),
  progress: ({ player }) => countedOf(player, choices)?.total ?? 0,
});

prizesForBest(
  {
    start: (): Count => ({ times: 0 }),
    counts({ kept }, deed) {
      if (isChoice(deed)) kept.times += deed.count;
      return isChoice(deed);
    },
    progress: ({ kept }) => kept.times,
  },
  RANKING,
  [[38, 93]],
);
