import { constants } from "#client/gamePlay/rules/constants";
import { pbQueryChoukaRet as codes } from "#messages/codes";
import { type Player, startOf, today } from "#server/feature";
import { drawnIn, isFreeNow } from "../draws/draws";
import { type Draw, type DrawKind, drawKind } from "../draws/kinds";
import { findRuns, type Run } from "./calendar";
import { activityKind } from "./kinds";
import { linesOf } from "./Part";

type Tabs = readonly (readonly [type: number, subType: number])[];

/** The draws that an event offers stand in its one line, or with its goals in that of the activity before. */
const offers = ({ world }: Player, { row }: Run, draw: number): boolean =>
  [row.mainID, row.mainID - 1].some(id =>
    linesOf(world, id).some(({ param4Desc }) => param4Desc.split("|").includes(String(draw))),
  );

/** Draws that can be made while an event shows one of these tabs. The first is free every day. */
export function eventDraws(tabs: Tabs, kind: DrawKind): DrawKind {
  const runsOf = ({ world }: Player) =>
    findRuns(world).filter(({ row }) => tabs.some(([type, subType]) => row.type === type && row.subType === subType));
  return drawKind({
    record: true,
    era: player => runsOf(player).at(0)?.begin,
    freeAgain: () => startOf(today() + 1),
    promise: ({ row }) => ({ after: row.reCount, holds: ({ type }) => type === row.card }),
    ...kind,
    check(draw: Draw) {
      if (!runsOf(draw.player).some(run => offers(draw.player, run, draw.type))) draw.refuse(codes.EC_OACLOSE);
      kind.check?.(draw);
    },
  });
}

/** Draws in which some heroes come more often, with prizes for many of them. */
function heroEvent(tabs: Tabs, types: readonly number[]): void {
  // only the number 29 plays the reveal
  const draws = eventDraws(tabs, {
    types: [...types],
    result: 29,
    tenPrice: constants.EVENT_TEN_DRAWS_PRICE,
    ingotDraws: constants.EVENT_INGOT_DRAWS,
  });
  activityKind({
    tabs,
    inRounds: true,
    counts: (_, deed) => deed.name === "draw" && types.includes(deed.type),
    progress: ({ player, run }) => drawnIn(player, draws, run.begin),
    dot: ({ player }) => isFreeNow(player, draws),
  });
}

heroEvent(
  [
    [2, 14],
    [4, 14],
    [2, 76],
  ],
  [29, 30, 31, 32, 33, 34],
);
/** The hero of a festival. */
heroEvent([[11, 8]], [48]);
/** A hero who is new. */
heroEvent([[34, 67]], [72]);

/** The same for treasures. */
const treasureTabs: Tabs = [
  [2, 49],
  [2, 78],
];
const treasures = eventDraws(treasureTabs, { types: [57, 58, 59] });
activityKind({
  tabs: treasureTabs,
  counts: (_, deed) => deed.name === "draw" && treasures.types.includes(deed.type),
  reaches: () => false,
  dot: ({ player }) => isFreeNow(player, treasures),
});
