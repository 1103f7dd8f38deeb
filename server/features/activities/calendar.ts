import { type ActivityRow, activityRow } from "#client/gamePlay/rules/activityTables";
import { dayOf, type Player, type Row, record, seconds, startOf, today, type World } from "#server/feature";
import { kindOf } from "./kinds";

/** An activity that runs, and the day on which it began. */
export interface Run {
  readonly row: ActivityRow;
  readonly begin: number;
  /** The hour of that day at which it did. */
  readonly hour?: number;
}

/** Families that begin with something that happens to the server, or with each player; all others begin by the calendar. */
const MERGED = 3;
const NEW_SERVER = 4;
const NEWCOMER = 5;

/** The day on which the server was merged with others, 0 for never. */
export const merging = record("merging", () => ({ day: 0 }));

/** Activities that were started by hand, and the days on which that was done. */
const started = record("startedActivities", (): Record<number, number> => ({}));

/** Activities that were ended by hand, and the days on which that was done: what had begun by then is over. */
const ended = record("endedActivities", (): Record<number, number> => ({}));

/** Begins an activity today, and with it what belongs under its tab, whatever their rows say. They run as long as usual. */
export function beginToday(world: World, activity: number): void {
  for (const cells of world.tables.get("mydb_huodongzhu_tbl_utf8").rows) {
    const { mainID, hook } = cells.as(activityRow);
    if (mainID !== activity && hook !== activity) continue;
    started.of(world)[mainID] = today();
    delete ended.of(world)[mainID];
  }
}

/** Ends an activity before its time, and what belongs under its tab. */
export function endNow(world: World, activity: number): void {
  for (const cells of world.tables.get("mydb_huodongzhu_tbl_utf8").rows) {
    const { mainID, hook } = cells.as(activityRow);
    if (mainID === activity || hook === activity) ended.of(world)[mainID] = today();
  }
}

/** What was found last, and what that followed from. */
const found = new WeakMap<World, { from: string; table: object; runs: Map<number, readonly Run[]> }>();

const hourNow = (): number => new Date(seconds() * 1000).getHours();

/** What runs now; with a player's first day also what began then for him alone. */
export function findRuns(world: World, firstDay = 0): readonly Run[] {
  const table = world.tables.get("mydb_huodongzhu_tbl_utf8");
  const from = JSON.stringify([
    today(),
    hourNow(),
    world.openingTime,
    started.seenOf(world),
    ended.seenOf(world),
    merging.seenOf(world),
  ]);
  let last = found.get(world);
  if (last?.from !== from || last.table !== table) found.set(world, (last = { from, table, runs: new Map() }));
  let runs = last.runs.get(firstDay);
  if (!runs) last.runs.set(firstDay, (runs = listRuns(world, firstDay)));
  return runs;
}

/** What runs now for a player. */
export const runsFor = ({ world, role }: Player): readonly Run[] => findRuns(world, dayOf(role.created));

/**
 * Activities whose kind nobody has declared never run. Those of newcomers come last: of families that share a hub, the client
 * shows the last one.
 */
function listRuns(world: World, firstDay: number): Run[] {
  const runs: Run[] = [];
  for (const cells of world.tables.get("mydb_huodongzhu_tbl_utf8").rows) {
    const row = cells.as(activityRow);
    const kind = kindOf(row);
    const begins = kind && [started.of(world)[row.mainID], findBegin(world, row, cells, firstDay)];
    const begin = begins?.find(day => day !== undefined && day <= today() && today() < day + row.stayTime);
    if (begin !== undefined && begin > (ended.of(world)[row.mainID] ?? 0))
      runs.push({ row, begin, hour: begin === begins?.[0] ? 0 : hourOf(cells) });
  }
  return runs.sort((a, b) => Number(a.row.type === NEWCOMER) - Number(b.row.type === NEWCOMER));
}

/** A day as tables write it, such as "2027-2-6"; nothing where none stands. */
export function readDay(text: string): number | undefined {
  const [year, month, day] = text.split("-").map(Number);
  return year ? dayOf(new Date(year, month - 1, day).getTime() / 1000) : undefined;
}

/** The hour at which an activity begins on its first day, such as 12 for "2027-2-6-12"; most begin at midnight. */
const hourOf = (cells: Row): number => Number(cells.text("首日").split("-")[3] ?? 0);

/** The next second of today at which an activity may begin; nothing when all of them have. */
export function nextBegin(world: World): number | undefined {
  const hours = world.tables.get("mydb_huodongzhu_tbl_utf8").rows.map(hourOf);
  const next = Math.min(...hours.filter(hour => hour > hourNow()));
  return Number.isFinite(next) ? startOf(today(), next) : undefined;
}

/** The day on which an activity began last, or begins first; nothing on servers that are too new for it. */
function findBegin(world: World, { type, openDay }: ActivityRow, cells: Row, firstDay: number): number | undefined {
  if (world.openDays <= cells.number("开服天数")) return undefined;
  if (type === NEW_SERVER) return dayOf(world.openingTime) + openDay;
  if (type === NEWCOMER) return firstDay ? firstDay + openDay : undefined;
  if (type === MERGED) return merging.of(world).day ? merging.of(world).day + openDay : undefined;
  const from = readDay(cells.text("首日"));
  if (from === undefined) return undefined;
  const first = from + openDay;
  const period = cells.number("周期");
  const begin = period && today() > first ? today() - ((today() - first) % period) : first;
  return begin === today() && hourNow() < hourOf(cells) ? undefined : begin;
}

/** The second at which a run has begun. */
export const beganAt = ({ begin, hour = 0 }: Run): number => startOf(begin, hour);

/** When the days of a run begin and end, in seconds. */
export const timesOf = ({ row, begin }: Run) => ({ begins: startOf(begin), ends: startOf(begin + row.stayTime) });

/** What ran when somebody last looked: activities, and the days on which they began. */
const running = record("runningActivities", (): Record<number, number> => ({}));

/** Ends the activities that ran when this was last called and don't run any more, also while the server was not running. */
export function endRuns(world: World): void {
  const kept = running.of(world);
  const runs = new Map(findRuns(world).map(({ row, begin }) => [row.mainID, begin]));
  const rows = world.tables.get("mydb_huodongzhu_tbl_utf8");
  for (const [activity, begin] of Object.entries(kept)) {
    const row = rows.find(activity)?.as(activityRow);
    if (runs.get(Number(activity)) === begin) continue;
    delete kept[Number(activity)];
    if (row) kindOf(row)?.ends?.(world, { row, begin });
  }
  Object.assign(kept, Object.fromEntries(runs));
}
