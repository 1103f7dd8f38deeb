import type { Pair } from "#client/game/resource/format/lists";
import type { Player } from "#server/feature";
import { roseFalls } from "../roses/season";
import { activityKind } from "./kinds";
import { Part } from "./Part";

/** While it runs, a currency falls on the hunt. The only line says in how many minutes a piece of it, and which. */
const hunt = activityKind({
  tabs: [
    [2, 2],
    [4, 2],
    [11, 2],
    [45, 2],
  ],
  reaches: () => false,
});

/** Sells goods for that currency, and for that of the mirages: the first key is the price, the third the currency. */
activityKind({
  tabs: [
    [2, 3],
    [4, 3],
    [11, 3],
    [45, 3],
    [25, 56],
    [46, 108],
  ],
  reaches: () => true,
  price: ({ param1: value, param3: type }) => [{ type, value }],
});

/** What falls besides, with the minutes that a piece takes. */
export const eventFalls = (player: Player): Pair[] => [
  ...Part.all(player)
    .filter(({ kind }) => kind === hunt)
    .flatMap(({ lines }) => lines)
    .map(({ param1: value, param3: type }) => ({ type, value })),
  ...roseFalls(player),
];
