// Lengths of time and how they are written. The server counts in seconds, and so does everything here but `inMs`.

export const inSeconds = { minute: 60, hour: 3600, day: 86_400, week: 604_800 };
/** The same for timers and dates of the device. */
export const inMs = { second: 1000, minute: 60_000, hour: 3_600_000, day: 86_400_000, week: 604_800_000 };

const { minute, hour, day } = inSeconds;

const twoDigits = (value: number): string => String(value).padStart(2, "0");

/** What the words in brackets stand for: the first ones are fields of a date, the last ones count the whole time. */
const tokens: Record<string, (date: Date, seconds: number) => number | string> = {
  yy: date => date.getUTCFullYear(),
  momo: date => date.getUTCMonth() + 1,
  dd: date => date.getUTCDate(),
  hh: date => twoDigits(date.getUTCHours()),
  h: date => date.getUTCHours(),
  mm: date => twoDigits(date.getUTCMinutes()),
  m: date => date.getUTCMinutes(),
  ss: date => twoDigits(date.getUTCSeconds()),
  s: date => date.getUTCSeconds(),
  day: (_, seconds) => Math.floor(seconds / day),
  hour: (_, seconds) => Math.floor(seconds / hour),
  hourhour: (_, seconds) => twoDigits(Math.floor(seconds / hour)),
  minute: (_, seconds) => Math.floor(seconds / minute),
};

/** @param shift seconds from UTC to the zone whose fields are read */
const fill = (format: string, seconds: number, shift = 0): string => {
  const date = new Date(1000 * (seconds + shift));
  return format.replace(/\[(\w+)\]/g, (whole, token) => String(tokens[token]?.(date, seconds) ?? whole));
};

type Formats = readonly (readonly [from: number, format: string])[];

const inOneUnit: Formats = [
  [day, "[day]天"],
  [hour, "[hh]小时"],
  [minute, "[mm]分钟"],
  [0.001, "[ss]秒"],
];
const inTwoUnits: Formats = [
  [day, "[day]天[hh]小时"],
  [hour, "[hh]小时[mm]分"],
  [minute, "[mm]分钟[ss]秒"],
  [0.001, "[ss]秒"],
];
const choose = (formats: Formats, seconds: number): string => formats.find(([from]) => seconds >= from)?.[1] ?? "";

/** A second of the server's clock on the device's calendar: "2030-5-15 12:00:00". */
export const formatDate = (second: number, format = "[yy]-[momo]-[dd] [hh]:[mm]:[ss]"): string =>
  fill(format, second, -minute * new Date(1000 * second).getTimezoneOffset());

/** When the clock on the wall shows so many seconds after midnight, on the day of a second: not all days have 24 hours. */
export const onDayOf = (second: number, time: number): number => new Date(1000 * second).setHours(0, 0, time, 0) / 1000;

/**
 * When the day begins that comes so many days after a first one. Servers count 24 hours for each: where summer time has begun
 * or ended since, they are an hour off, and it may still be the evening before.
 */
export const dayAfter = (first: number, days: number): number => onDayOf(first + days * day + hour, 0);

/** How long something takes or lasts, by itself in its two largest units: "3天05小时"; nothing when it is over. */
export const formatDuration = (seconds: number, format = choose(inTwoUnits, seconds)): string => fill(format, seconds);

/** The same in its largest unit: "3天". */
export const roughDuration = (seconds: number): string => fill(choose(inOneUnit, seconds), seconds);
