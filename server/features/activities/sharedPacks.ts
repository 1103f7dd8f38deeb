import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { record, seconds } from "#server/feature";
import { timesOf } from "./calendar";
import { activityKind } from "./kinds";
import type { Part } from "./Part";

/** The type of the lines that are packs for money. All others are chests, which the sales of their pack open. */
const PACK = 19;

/** What players have bought of each pack, by the number that stands in its third key, in the run that began then. */
const sales = record("sharedPacks", () => ({ begin: 0, sold: {} as Record<number, number> }));

function salesOf({ player, run }: Part): Record<number, number> {
  const all = sales.of(player.world);
  if (all.begin !== run.begin) Object.assign(all, { begin: run.begin, sold: {} });
  return all.sold;
}

/** The purchases of players whom nobody sees, until the last day: so much of the stock. */
const CROWD = 0.9;

/** How many of a pack are sold in the whole server. */
function soldOf(part: Part, pack: number): number {
  const { param2: stock } = part.lines.find(({ type, param3 }) => type === PACK && param3 === pack)!;
  const { begins, ends } = timesOf(part.run);
  const passed = (seconds() - begins) / (ends - begins);
  return Math.min(stock, Math.floor(stock * CROWD * passed) + (salesOf(part)[pack] ?? 0));
}

const leftOf = (part: Part, { param2, param3 }: ActivityLine): number => param2 - soldOf(part, param3);

/** Packs of which the whole server has a stock, and the chests that open for everybody when enough are sold. */
export const sharedPacks = activityKind({
  tabs: [[7, 20]],
  goods: ({ type, param1 }) => (type === PACK ? param1 : 0),
  reaches: (part, line) => (line.type === PACK ? leftOf(part, line) > 0 : soldOf(part, line.param3) >= line.param1),
  total: (part, line) => (line.type === PACK ? leftOf(part, line) : 0),
  claimed(part, { type, param3 }, count) {
    const sold = salesOf(part);
    if (type === PACK) sold[param3] = (sold[param3] ?? 0) + count;
  },
});
