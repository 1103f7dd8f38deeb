/*
 * These tests drive one RenderProxy through its public methods and check who hears what, in which
 * order and in which frame. A fake clock stands still until a listener moves it, so the time
 * budget of a delivery is used up by exact amounts. Frames advance only through nextFrame, which
 * lets a test look at the state between two slices. The proxy, the clock and the frame time live
 * on from test to test, so each test takes notice names of its own; what was heard starts empty
 * each time.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import type { INoticeFollower } from "#client/game/acg/render/INoticeFollower";
import { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { create } from "#engine/create";
import { runFrame } from "#engine/frame";
import { onReport } from "#engine/report";
import { RenderProxy } from "./RenderProxy";
import { SysRef } from "./SysRef";

const proxy = create(RenderProxy);
let clock = 0;
let frame = 0;
let heard: unknown[] = [];

beforeEach(() => {
  heard = [];
  vi.spyOn(performance, "now").mockImplementation(() => clock);
});
afterEach(() => vi.restoreAllMocks());

const nextFrame = (): void => runFrame((frame += 16));

/** Writes down what it hears, and takes so many milliseconds for it. */
const listener = (name: unknown, ms = 0, also = () => {}): INoticeFollower => ({
  exeNotice() {
    // The name is noted before the extra action runs, so a listener that throws still shows up in
    // the list.
    heard.push(name);
    clock += ms;
    also();
  },
});

const send = (name: string): void => proxy.execute(new TotemNotice(name));

test("a notice with many listeners is spread over frames, a call never", () => {
  const sendNotice = vi.spyOn(SysRef, "sendNotice").mockReturnValue();
  for (let i = 0; i < 200; i++) {
    proxy.registerNotice("baseLoadingOk", listener(i, 1));
    proxy.registerNotice("masterLevelChange", listener(i, 1), true);
  }
  send("baseLoadingOk");
  const slices = [heard.length];
  while (heard.length < 200) {
    const before = heard.length;
    // the player comes into the game only when all are ready
    expect(sendNotice).not.toHaveBeenCalled();
    nextFrame();
    slices.push(heard.length - before);
  }
  // A listener takes 1 ms and the budget is 33 ms. After 33 listeners 33 > 33 is false, so one
  // more runs before the delivery stops: five slices of 34 make 170, and 30 are left for the last.
  expect(slices).toEqual([34, 34, 34, 34, 34, 30]);
  expect(heard).toEqual(Array.from({ length: 200 }, (_, index) => index));
  expect(ACGRender.baseLoadingOk).toBe(true);
  expect(sendNotice).toHaveBeenCalledExactlyOnceWith("gameReady");

  heard = [];
  // A call has no limit, so all 200 run before it returns, although they take 200 ms together.
  proxy.commandHandler("masterLevelChange");
  expect(heard).toHaveLength(200);
});

test("the last of two notices has the last word with everybody", () => {
  const last: { [name: string]: string } = {};
  const follower = (name: string, pause: { [notice: string]: number } = {}): INoticeFollower => ({
    exeNotice(notice) {
      last[name] = notice.getBody();
      // The pause is looked up by the body just heard: "old" costs the quick one 50 ms, which is
      // over the budget, while "new" costs nothing.
      clock += pause[last[name]] ?? 0;
    },
  });
  for (const one of [follower("quick", { old: 50 }), follower("late")]) proxy.registerNotice("8.7", one);
  for (const body of ["old", "new"]) proxy.execute(new TotemNotice("8.7", body));
  // The late one still waits for "old", and "new" is queued behind that delivery. If "new" went
  // out at once, the late one would hear "old" after it and keep the stale value.
  expect(last).toEqual({ quick: "old" });
  nextFrame();
  expect(last).toEqual({ quick: "new", late: "new" });
});

test("whoever leaves or joins during a delivery makes nobody miss it or hear it twice", () => {
  const late = listener("late");
  const first = listener("first", 50);
  // The first listener uses up the budget, so this one runs in the next frame, at index 1 with the
  // position already at 2. Removing itself and the first moves the position back to 0, where
  // "next" now stands. The one called gone lies ahead and leaves the position alone, and the late
  // one is appended to the list still being read.
  const leaver = listener("leaver", 0, () => {
    proxy.unregisterNotice("8.8", leaver);
    proxy.unregisterNotice("8.8", first);
    proxy.unregisterNotice("8.8", gone);
    proxy.registerNotice("8.8", late);
  });
  const gone = listener("gone");
  for (const one of [first, leaver, listener("next"), gone, listener("last")]) proxy.registerNotice("8.8", one);
  send("8.8");
  nextFrame();
  expect(heard).toEqual(["first", "leaver", "next", "last", "late"]);
});

test("one that fails is reported, and the others still hear", () => {
  const errors: unknown[] = [];
  const before = onReport(error => errors.push(error));
  const fail = (): never => {
    throw new Error("broken");
  };
  for (const isCall of [false, true]) {
    proxy.registerNotice("2.6", listener("failing", 0, fail), isCall);
    proxy.registerNotice("2.6", listener("healthy"), isCall);
  }
  send("2.6");
  proxy.commandHandler("2.6");
  onReport(before);
  expect(heard).toEqual(["failing", "healthy", "failing", "healthy"]);
  expect(errors).toHaveLength(2);
});

test("notices and calls are apart, a double registration counts twice, and loginOK reaches nobody", () => {
  const twice = listener("notice");
  proxy.registerNotice("bag", twice);
  proxy.registerNotice("bag", twice);
  proxy.registerNotice("bag", listener("call"), true);
  send("bag");
  expect(heard).toEqual(["notice", "notice"]);
  proxy.commandHandler("bag");
  expect(heard).toEqual(["notice", "notice", "call"]);
  // One removal takes out both entries of this listener, so the notice that follows adds nothing
  // to the three already heard.
  proxy.unregisterNotice("bag", twice);
  send("bag");
  expect(heard).toHaveLength(3);

  proxy.registerNotice("loginOK", listener("login"));
  send("loginOK");
  expect([heard.length, ACGRender.loginOK]).toEqual([3, true]);
});
