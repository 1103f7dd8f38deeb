/*
 * Drives timers by hand with made-up real times, so that due calls, loops, late calls and tweens
 * can be checked without waiting. A helper makes a fresh timer for each test, and time moves only
 * when the test passes some on. Late calls stand apart from this: they run when asked for, not
 * with the clock.
 */
import { expect, test, vi } from "vitest";
import { linear } from "./ease";
import { onReport } from "./report";
import { Timer } from "./Timer";
import { Tween } from "./Tween";

/**
 * The first update only sets the starting point: it passes 0 ms but counts as frame 1. Without it
 * the first `pass` would be lost.
 */
function clock() {
  const timer = new Timer();
  let time = 1000;
  timer.update(time);
  return { timer, pass: (ms: number) => timer.update((time += ms)) };
}

test("a new call replaces the pending one of the same owner and function, unless told to stay", () => {
  const { timer, pass } = clock();
  const run = vi.fn();
  timer.once(50, 1, run, ["old"]);
  timer.once(100, 1, run, ["new"]);
  timer.once(100, 2, run, ["other"]);
  timer.once(100, 2, run, ["another"], false);
  // Only the replaced call was due at 50; the other three are due at 100 and run at 120.
  pass(60);
  expect(run).not.toHaveBeenCalled();
  pass(60);
  expect(run.mock.calls.flat()).toEqual(["new", "other", "another"]);
});

test("time scale 0 freezes every call, frame-counted ones too, and later scales stretch time", () => {
  const { timer, pass } = clock();
  const log: string[] = [];
  timer.once(100, log, () => log.push("time"));
  timer.frameOnce(2, log, () => log.push("frame"));
  timer.scale = 0;
  for (let i = 0; i < 10; i++) pass(100);
  expect(log).toEqual([]);
  timer.scale = 4;
  // The clock goes to 80 in frame 2, then to 120 in frame 3, where both calls are due.
  pass(20);
  pass(10);
  expect(log).toEqual(["time", "frame"]);
});

test("loops go on after an error and after being cleared from inside", () => {
  const errors: unknown[] = [];
  const before = onReport(error => errors.push(error));
  const { timer, pass } = clock();
  let runs = 0;
  const owner = {};
  const loop = () => {
    runs += 1;
    if (runs === 2) throw new Error("broken");
    if (runs === 4) timer.clear(owner, loop);
  };
  timer.loop(10, owner, loop);
  for (let i = 0; i < 8; i++) pass(10);
  onReport(before);
  expect(runs).toBe(4);
  expect(errors).toHaveLength(1);
});

test("equal late calls run once, at the end of the frame or at once when asked", () => {
  const { timer } = clock();
  const run = vi.fn();
  timer.callLater(1, run, ["a"]);
  timer.callLater(1, run, ["b"]);
  timer.runLater();
  timer.callLater(1, run, ["c"]);
  timer.runCallLater(1, run);
  timer.runLater();
  expect(run.mock.calls.flat()).toEqual(["b", "c"]);

  // two things that keep waking each other don't stop the frame, nor the others behind them
  const wake = vi.fn((other: number) => timer.callLater(other, wake, [1 - other]));
  // Each run queues the other anew, so only the limit in `runLater` ends the round; what is left
  // runs in the next.
  timer.callLater(0, wake, [1]);
  timer.callLater(2, run, ["d"]);
  timer.runLater();
  expect(run).toHaveBeenLastCalledWith("d");
  const times = wake.mock.calls.length;
  timer.runLater();
  expect(wake.mock.calls.length).toBeGreaterThan(times);
}, 2000);

test("a tween follows its own clock and ends exactly on its values", () => {
  const { timer, pass } = clock();
  const thing = { x: 0, alpha: 1 };
  const done = vi.fn();
  Tween.to(thing, { x: 100 }, 100, { ease: linear, delay: 50, timer, done, args: [7] });
  // Without `replace: false` this would end the tween of `x`.
  Tween.to(thing, { alpha: 0 }, 100, { timer, replace: false });
  // After the delay of 50, half of the 100 ms has passed for `x`.
  pass(100);
  expect(thing).toEqual({ x: 50, alpha: 0 });
  timer.scale = 0;
  pass(500);
  expect(thing.x).toBe(50);
  timer.scale = 1;
  pass(50);
  expect(thing.x).toBe(100);
  expect(done).toHaveBeenCalledExactlyOnceWith(7);

  // The start value shows at once; the present 100 is kept as the end.
  Tween.from(thing, { x: 0 }, 100, { timer });
  expect(thing.x).toBe(0);
  Tween.completeAll(thing);
  expect(thing.x).toBe(100);
});
