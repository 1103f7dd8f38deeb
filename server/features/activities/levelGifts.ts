import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { stClickOAItem } from "#messages/codes";
import { record } from "#server/feature";
import { activityKind } from "./kinds";
import type { Part } from "./Part";

/** How many copies of each line have gone, since the activity began on that day. */
const given = record("levelGifts", () => ({ begin: 0, lines: {} as Record<number, number> }));

function givenOf({ player, run }: Part): Record<number, number> {
  const all = given.of(player.world);
  if (all.begin !== run.begin) Object.assign(all, { begin: run.begin, lines: {} });
  return all.lines;
}

/** What the server still has of a line; its second key says how many there were. */
const left = (part: Part, { subID, param2 }: ActivityLine): number => Math.max(0, param2 - (givenOf(part)[subID] ?? 0));

/** Gifts for who reaches a level, the first key of a line, before the copies are gone. */
export const levelGifts = activityKind({
  tabs: [[1, 1]],
  counts: (_, { name }) => name === "levelUp",
  progress: ({ player }) => player.level,
  reaches: (part, line) => part.player.level >= line.param1 && left(part, line) > 0,
  refusal: ({ player }, line) => (player.level < line.param1 ? stClickOAItem.EC_LEV : stClickOAItem.EC_NOTIME),
  total: left,
  claimed(part, { subID }, count) {
    const lines = givenOf(part);
    lines[subID] = (lines[subID] ?? 0) + count;
  },
});
