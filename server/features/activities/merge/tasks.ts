import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { type Counts, countDeed, progressOf } from "#server/feature";
import "../../goals";
import { activityKind } from "../kinds";

/** What the lines ask for: the first key is the kind of goal. Lines of one kind share the count. */
const goalsOf = (lines: readonly ActivityLine[]) =>
  [...new Set(lines.map(({ param1 }) => param1))].map(type => ({ id: type, type }));

/** Tasks with a goal each, from when the celebration begins. The second key says how much of it is wanted. */
activityKind({
  tabs: [[3, 5]],
  start: (): Counts => ({}),
  counts({ kept, lines }, deed) {
    const done: Counts = {};
    countDeed(() => done, goalsOf(lines), deed);
    for (const [type, count] of Object.entries(done)) kept[Number(type)] = (kept[Number(type)] ?? 0) + count;
    return Object.keys(done).length > 0;
  },
  progress: ({ player, kept }, { param1 }) => progressOf(player, { id: param1, type: param1 }, kept),
  reaches: (part, line) => part.progressOf(line) >= line.param2,
  staysReached: true,
  tell: ({ player, run, kept, lines }) =>
    player.send("28.105", {
      infos: goalsOf(lines).map(goal => ({ type: goal.type, value: progressOf(player, goal, kept) })),
      ver: run.row.verNo,
    }),
});
