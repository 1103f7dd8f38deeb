import { readInts } from "#client/game/resource/format/lists";
import { inMs, inSeconds, onDayOf } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";

/** The row of the guild war among the contests between servers. */
const ROW = 1;
const WEEK = 7;

/** Only the number in front of each entry counts. */
const numbers = (entries: readonly string[] = []): number[] => entries.map(entry => readInts(entry)[0]);

/** When guilds begin to fight next, as a button tells it. */
export function tellNextFights(second: number): string {
  const row = QueryTools.findTpl(ROW, "mydb_huodong_tbl");
  const [hour] = numbers(row?.time);
  const days = numbers(row?.openTime);
  const now = new Date(inMs.second * second);
  const ahead = Array.from({ length: WEEK + 1 }, (_, later) => later).find(
    later => days.includes((now.getDay() + later) % WEEK) && (later || now.getHours() < hour),
  );
  if (ahead === undefined) return "";
  return `${ahead ? `周${"日一二三四五六"[(now.getDay() + ahead) % WEEK]}` : ""}${hour}点开战`;
}

/**
 * Whether guilds fight at this second of the server. Of the days that are listed the first one decides that is today or
 * tomorrow.
 */
export function isFightTime(second: number): boolean {
  const row = QueryTools.findTpl(ROW, "mydb_huodong_tbl");
  const [begin, end] = numbers(row?.time);
  const today = new Date(1000 * second).getDay();
  const day = numbers(row?.openTime).find(one => one === today || one === (today + 1) % WEEK);
  if (day !== today) return false;
  return onDayOf(second, begin * inSeconds.hour) <= second && second <= onDayOf(second, end * inSeconds.hour);
}
