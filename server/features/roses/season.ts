import type { Pair } from "#client/game/resource/format/lists";
import { ROSE, ROSE_EVENT, ROSE_LEVEL, readMoment } from "#client/gamePlay/rules/roses";
import { type Player, record, seconds, type World } from "#server/feature";

/** One of the weeks in which roses are given. */
export interface Season {
  version: number;
  name: string;
  begins: number;
  ends: number;
  /** Servers that have been open for so many days or fewer are too new for it. */
  newServers: number;
  /** In how many minutes a rose lies by the way on the hunt. */
  pace: number;
}

/** The season that runs, 0 for none, and since when: some begin before their time. */
const running = record("roseSeason", () => ({ version: 0, since: 0 }));

const seasonsOf = ({ tables }: World): Season[] =>
  tables
    .get("mydb_kuafuhuodong_tbl")
    .rows.filter(row => row.number("类型") === ROSE_EVENT)
    .map(row => ({
      version: row.number("版号"),
      name: row.text("名称"),
      begins: readMoment(row.text("开始时间")),
      ends: readMoment(row.text("结束时间")),
      newServers: row.number("开服天数"),
      pace: row.number("每朵所需分钟"),
    }));

/** The season that has begun last, as long as its end wasn't celebrated. */
function findBegun(world: World): Season | undefined {
  const { version, since } = running.seenOf(world);
  const season = version ? seasonsOf(world).find(season => season.version === version) : undefined;
  return season && { ...season, begins: Math.min(season.begins, since) };
}

/** The season that runs now; nothing between two of them. */
export function seasonOf(world: World): Season | undefined {
  const season = findBegun(world);
  return season && seconds() < season.ends ? season : undefined;
}

/** The first season that isn't over yet. */
export const nextSeason = (world: World): Season | undefined => seasonsOf(world).find(({ ends }) => seconds() < ends);

/** Whether servers of this age take part. */
export const admits = (world: World, { begins, newServers }: Season): boolean =>
  begins <= seconds() && world.openDays > newServers;

/** Begins a season, also before its time. */
export const begin = (world: World, { version }: Season): void =>
  void Object.assign(running.of(world), { version, since: seconds() });

/** Ends the season that had begun, when its time is over; gives it then. */
export function endSeason(world: World): Season | undefined {
  const season = findBegun(world);
  if (!season || seconds() < season.ends) return undefined;
  running.of(world).version = 0;
  return season;
}

/** The season that runs for a player who may give roses. */
export const seasonFor = ({ world, level }: Player): Season | undefined =>
  level < ROSE_LEVEL ? undefined : seasonOf(world);

/** The times at which a player gives roses, as families of activities are told: in the first hub of festivals. */
export function roseTimes(player: Player): { mainid: number; begins: number; ends: number }[] {
  const season = seasonFor(player);
  return season ? [{ mainid: 11, begins: season.begins, ends: season.ends }] : [];
}

/** The roses that a player finds on the hunt, with the minutes that one takes. */
export function roseFalls(player: Player): Pair[] {
  const season = seasonFor(player);
  return season ? [{ type: player.world.tables.constant(ROSE), value: season.pace }] : [];
}
