import { inSeconds } from "#client/game/resource/format/times";
import { DOUBLE_HOURS, startHours } from "#client/gamePlay/rules/escort";
import { Dice } from "#server/battle/dice";
import { dayOf, type Row, seconds, startOf, type World } from "#server/feature";

/** What holds for all carts for a while. */
export interface Buff {
  row: Row;
  ends: number;
}

/** How likely an hour begins with a buff that nobody has expected. */
const surprise = 0.3;

const rowsOf = ({ tables }: World): readonly Row[] => tables.get("mydb_yunbiaobuff_tbl").rows;
const idOf = (row: Row): number => row.number("buffid");

/** The double hours at a time; those of the evening may last into the next day. */
function doubleHours(world: World, time: number): Buff[] {
  const row = rowsOf(world).find(one => idOf(one) === DOUBLE_HOURS)!;
  const length = row.number("持续时长");
  const starts = [-1, 0].flatMap(day =>
    startHours(row.text("固定时间开启")).map(hour => startOf(dayOf(time) + day, hour)),
  );
  return starts.filter(start => start <= time && time < start + length).map(start => ({ row, ends: start + length }));
}

/** The others come with an hour, now and then. The hour itself decides, so that all times agree. */
function surprises(world: World, time: number): Buff[] {
  const hour = Math.floor(time / inSeconds.hour);
  const dice = new Dice(hour);
  if (!dice.happens(surprise)) return [];
  const rows = rowsOf(world).filter(row => idOf(row) !== DOUBLE_HOURS);
  const row = rows[Math.floor(dice.next() * rows.length)];
  const ends = hour * inSeconds.hour + row.number("持续时长");
  return time < ends ? [{ row, ends }] : [];
}

/** All that hold now. */
function buffsNow(world: World): Buff[] {
  const time = seconds();
  return [...doubleHours(world, time), ...surprises(world, time)];
}

export const isDoubleHour = (world: World): boolean => doubleHours(world, seconds()).length > 0;

export const showBuffs = (world: World): netData.Body<netData.pbEscortSyncBuff> => ({
  buffinfos: buffsNow(world).map(({ row, ends }) => ({ buffid: idOf(row), endtick: ends })),
});

/** Whom a buff strengthens, as its column 作用方 tells. */
export const defenders = 1;
export const robbers = 2;

/** The statuses with which one side of a robbery fights now. */
export const statusesFor = (world: World, side: number) =>
  buffsNow(world)
    .filter(({ row }) => row.number("作用方") === side)
    .map(({ row }) => ({ id: row.number("特殊效果"), level: row.number("效果参数") }));
