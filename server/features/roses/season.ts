import { ROSE_EVENT, readMoment } from "#client/gamePlay/rules/roses";
import { record, seconds, type World } from "#server/feature";

/** One of the weeks in which roses are given. */
export interface Season {
  version: number;
  name: string;
  begins: number;
  ends: number;
  /** Servers that have been open for so many days or fewer are too new for it. */
  newServers: number;
}

/** The season that runs, 0 for none. */
const running = record("roseSeason", () => ({ version: 0 }));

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
    }));

/** The season that runs now; nothing between two of them. */
export function seasonOf(world: World): Season | undefined {
  const { version } = running.seenOf(world);
  const season = version ? seasonsOf(world).find(season => season.version === version) : undefined;
  return season && seconds() < season.ends ? season : undefined;
}

/** The first season that isn't over yet. */
export const nextSeason = (world: World): Season | undefined => seasonsOf(world).find(({ ends }) => seconds() < ends);

/** Whether servers of this age take part. */
export const admits = (world: World, { begins, newServers }: Season): boolean =>
  begins <= seconds() && world.openDays > newServers;

/** Begins a season, also before its time. */
export const begin = (world: World, { version }: Season): void => void (running.of(world).version = version);

/** Ends the season that had begun, when its time is over; gives it then. */
export function endSeason(world: World): Season | undefined {
  const { version } = running.seenOf(world);
  if (!version || seasonOf(world)) return undefined;
  running.of(world).version = 0;
  return seasonsOf(world).find(season => season.version === version);
}

/** When roses are given, as families of activities are told: in the first hub of festivals. */
export function roseTimes(world: World): { mainid: number; begins: number; ends: number }[] {
  const season = seasonOf(world);
  return season ? [{ mainid: 11, begins: season.begins, ends: season.ends }] : [];
}
