import { readInts } from "#client/game/resource/format/lists";
import { inMs } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";

/** The row of the guild war among the contests between servers. */
const ROW = 1;
const WEEK = 7;

/** Only the number in front of each entry counts. */
const numbers = (entries: readonly string[] = []): number[] => entries.map(entry => readInts(entry)[0]);

/**
 * Whether guilds fight at this second of the server. Of the days that are listed the first one decides that is today or
 * tomorrow.
 */
export function isFightTime(second: number): boolean {
  const row = QueryTools.findTpl(ROW, "mydb_huodong_tbl");
  const [begin, end] = numbers(row?.time);
  const midnight = new Date(1000 * second).setHours(0, 0, 0, 0);
  const today = new Date(midnight).getDay();
  const day = numbers(row?.openTime).find(one => one === today || one === (today + 1) % WEEK);
  if (day !== today) return false;
  const hour = (1000 * second - midnight) / inMs.hour;
  return begin <= hour && hour <= end;
}
