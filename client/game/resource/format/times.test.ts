/*
 * Pins down by example how seconds become durations and dates, with nothing to show for zero or
 * less.
 */
import { expect, test } from "vitest";
import { formatDate, formatDuration, inSeconds, roughDuration } from "./times";

const { minute, hour, day } = inSeconds;

// "[hour]" counts whole days in, giving 25 for 90061 seconds, while "[hh]" beside "[day]" gives
// 01. Unknown marks stay.
test.each([
  ["[day]天[hh]小时", day + hour + 61, "1天01小时"],
  ["[hour]:[mm]:[ss]", day + hour + 61, "25:01:01"],
  ["[hourhour]:[mm]:[ss]", hour + 125, "01:02:05"],
  ["[minute][minute] [h]:[m]:[s] [x]", 61, "11 0:1:1 [x]"],
])("as %s, %d seconds are %s", (format, seconds, text) => {
  expect(formatDuration(seconds, format)).toBe(text);
});

test("a duration has the same text in every time zone, a date that of the device's calendar", () => {
  // the tests run in China, eight hours from UTC
  expect(formatDuration(3 * day + 2 * hour)).toBe("3天02小时");
  // Months count from 0, so 2 is March; eight hours later it is already the 5th.
  expect(formatDate(Date.UTC(2024, 2, 4, 23, 7, 9) / 1000)).toBe("2024-3-5 07:07:09");
});

test.each([
  [2 * day + 5 * hour, "2天05小时", "2天"],
  [hour + 125, "01小时02分", "01小时"],
  [minute, "01分钟00秒", "01分钟"],
  [59, "59秒", "59秒"],
  [0, "", ""],
  [-5, "", ""],
])("%d seconds are %s, roughly %s", (seconds, text, rough) => {
  expect([formatDuration(seconds), roughDuration(seconds)]).toEqual([text, rough]);
});
