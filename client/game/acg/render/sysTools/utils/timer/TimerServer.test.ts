/*
 * Checks the counting of timers, their texts and the server's calendar without waiting for real
 * time. Counting tests start a timer through a helper that logs what its listener hears, then move
 * the frame clock and tick by hand. The list of running timers is shared, so it is emptied after
 * each test. Calendar tests replace the world's data with a server time alone.
 */
import { afterEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { inMs } from "#client/game/resource/format/times";
import type { Data } from "#client/gamePlay/proxys/logicImpl/Data";
import { onReport } from "#engine/report";
import { timer } from "#engine/Timer";
import { TimerServer } from "./TimerServer";

const { day: DAY, hour: HOUR } = inMs;

/** Moves the frame clock on and ticks all timers. */
function pass(ms: number): void {
  timer.now += ms;
  TimerServer.update();
}

function start(...args: Parameters<TimerServer["startCount"]>) {
  const server = new TimerServer(0, true, "[ss]秒");
  const heard: [number, string, boolean][] = [];
  // Noting `running` inside the listener shows whether the timer had already stopped when it told
  // its value.
  server.timerListener = (left, text) => heard.push([left, text, server.running]);
  server.startCount(...args);
  return { server, heard };
}

afterEach(() => {
  // Loops over a copy, because stopping a timer takes it out of the list.
  for (const server of [...TimerServer.runningServers]) server.stopCount();
});

test("a countdown tells at once, then by its interval, and ends with 0", () => {
  const { server, heard } = start(1000);
  pass(300);
  pass(300);
  // At 300 ms the interval of 480 is not over; at 600 it tells 400. At 1100 the rest is -100, so
  // it stops first and then tells 0.
  pass(500);
  expect(heard).toEqual([
    [1000, "01秒", true],
    [400, "00秒", true],
    [0, "00秒", false],
  ]);
  expect(server.running).toBe(false);
  expect(TimerServer.runningServers).toEqual([]);
});

test("during its delay a countdown is silent", () => {
  const { heard } = start(10000, 2000, 1000);
  pass(1000);
  expect(heard).toEqual([]);
  pass(1000);
  expect(heard[0][0]).toBe(10000);
});

test("nothing is heard of a countdown whose end has passed, also when it was running", () => {
  const { server, heard } = start(-1);
  server.startCount(1000);
  // Ends the running count without a word, so only the 1000 at the start was heard.
  server.startCount(-1);
  pass(500);
  expect([heard.length, server.running]).toEqual([1, false]);
});

test("timers that end, stop others or fail in a pass take no tick from the rest", () => {
  const reported = vi.fn();
  const before = onReport(reported);
  const first = start(100);
  const failing = start(9000);
  const last = start(9000);
  failing.server.timerListener = () => {
    throw new Error("broken listener");
  };
  pass(500);
  // One call from the start and one from the pass: the list is copied before ticking, and each
  // tick is guarded.
  expect([first.heard.length, last.heard.length]).toEqual([2, 2]);
  onReport(before);
  expect(reported).toHaveBeenCalled();
});

test("a time is read on the device's calendar, a duration in UTC", () => {
  const date = new Date(2024, 6, 5, 23, 30);
  expect(TimerServer.formatByDate("[dd] [hh]:[mm]", date)).toBe("5 23:30");
  expect(TimerServer.formatByMiniSec("[day]天[hh]小时", DAY + HOUR + 61000, true)).toBe("1天01小时");
});

test("short countdown texts and colours follow what is left", () => {
  expect([61000, 59000, 0, -5].map(ms => TimerServer.getDownStrBySec(ms))).toEqual(["01分钟", "59秒", "", ""]);
  expect(TimerServer.getDownStrBySec2(HOUR + 125000)).toBe("01小时02分");
  expect([0, 59999, 60000].map(ms => TimerServer.getDownColor(ms, true))).toEqual(["", "#fa5050", "#3b9063"]);
});

test("the next day and weekly openings are counted from the server's time", () => {
  const at = (...args: [number, number, number, number]) => {
    world.data = { srvSysSec: new Date(...args).getTime() / 1000 } as Data;
  };
  at(2024, 2, 9, 21); // a Saturday
  expect(TimerServer.getNextDay()).toBe(new Date(2024, 2, 10).getTime() / 1000);
  // From Saturday 21:00 to Monday 20:00 is 47 hours.
  expect(TimerServer.getLeftTime(1, 20)).toBe(2 * DAY - HOUR);
  expect(TimerServer.getLeftTime(6, 20)).toBe(-HOUR);
  at(2024, 2, 10, 21); // a Sunday
  expect(TimerServer.getLeftTime(0, 22)).toBe(HOUR);
  // Sunday counts as 7, and (7 - 0 + 7) % 7 gives today; that is an hour ago, so a week is added,
  // unlike for Saturday above.
  expect(TimerServer.getLeftTime(0, 20)).toBe(7 * DAY - HOUR);
  expect(TimerServer.getTimeByDay("2024-03-05-10-00-08".split("-"))).toBe(new Date(2024, 2, 5, 10, 0, 8).getTime());
});
