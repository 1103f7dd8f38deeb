/*
 * Checks the player's data with no connection: clocks that run on, the server's day, answers given
 * before values have come, and records turned into plain objects. Timers are faked, so a test
 * moves time by hand.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Data } from "./Data";
import { Record } from "./Record";

beforeEach(() => {
  vi.useFakeTimers({ now: 5_000_000 });
});
afterEach(() => {
  vi.useRealTimers();
});

test("the server's clock runs on from when a time first came", () => {
  const data = new Data();
  expect([data.srvSysSec, data.openSrvDay]).toEqual([Number.NaN, Number.NaN]);
  data.srvSysSec = 1000;
  vi.advanceTimersByTime(2500);
  // the player changes his device's clock
  vi.setSystemTime(9_000_000_000);
  // The same 1000 must not restart the clock: 1000 plus 2.5 seconds stays 1002.5.
  data.srvSysSec = 1000;
  expect(data.srvSysSec).toBe(1002.5);
  data.srvSysSec = 2000;
  expect(data.srvSysSec).toBe(2000);
  data.srvRunMiniSec = 700;
  vi.advanceTimersByTime(300);
  expect([data.srvRunMiniSec, data.srvRunSec]).toEqual([1000, 1]);
});

test("a day of the server begins with its first second", () => {
  const data = new Data();
  data.openSrvSec = 1_700_000_000;
  data.srvSysSec = data.openSrvSec;
  expect(data.openSrvDay).toBe(1);
  // One millisecond short of 24 hours; the next one makes the quotient 1 and the day 2.
  vi.advanceTimersByTime(86_399_999);
  expect(data.openSrvDay).toBe(1);
  vi.advanceTimersByTime(1);
  expect(data.openSrvDay).toBe(2);
});

test("before the server has said anything, no setting is on and nobody is dead", () => {
  const data = new Data();
  // -1 has every bit set, so false shows that a missing setting counts as 0.
  expect([data.sysEnumSet(-1), data.pickEnumSet(-1), data.isMyRole(0), data.allTroopAlive()]).toEqual([
    false,
    false,
    false,
    true,
  ]);
  data.sv("setting", 6);
  data.mainRole.sv("lifeState", 1);
  // 6 has the bits 4 and 2; 9 has 8 and 1 and shares none.
  expect([data.sysEnumSet(2), data.sysEnumSet(9), data.allTroopAlive()]).toEqual([true, false, false]);
});

test("records become plain objects and back", () => {
  const list = [1];
  const record = Record.fromObj({ count: 2, inner: { name: "x" }, nothing: null });
  expect([record.v("count"), (record.r("inner") as Record).v("name")]).toEqual([2, "x"]);
  const wrapped = { list };
  // The very same object must come back, not a copy.
  expect(record.sr("wrapped", wrapped).data).toBe(wrapped);
  expect(record.toObj()).toEqual({ count: 2, inner: { name: "x" }, nothing: {}, wrapped: { list } });
});
