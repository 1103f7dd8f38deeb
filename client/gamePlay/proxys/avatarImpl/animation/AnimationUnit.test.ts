/*
 * Plays picture effects on an invented clock with invented files, so minutes of waiting cost no
 * real time. The pass() helper moves the clock in steps and lets pending loads settle after each
 * one, so pictures can only be expected after a pass(). The clock, the shared packs and their
 * failure counts live on from test to test, while the fetch log, the file source and the stage are
 * renewed around each.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { loader } from "#engine/load/Loader";
import { stage } from "#engine/Stage";
import { Page } from "#engine/Texture";
import { timer } from "#engine/Timer";
import { AnimationBase } from "./AnimationBase";
import { AnimationUnit } from "./AnimationUnit";

let now = 0;
const fetched: string[] = [];

async function pass(ms: number, step = 10): Promise<void> {
  for (const end = now + ms; now < end; ) {
    timer.update((now += step));
    timer.runLater();
    await new Promise(resolve => setImmediate(resolve));
  }
}

/** Twelve pictures, 40 wide. */
const atlas = JSON.stringify({
  frames: Object.fromEntries(
    Array.from({ length: 12 }, (_, i) => [
      `${i}.png`,
      { frame: { x: 0, y: 0, w: 10, h: 10 }, sourceSize: { w: 40, h: 10 } },
    ]),
  ),
  meta: {},
});

beforeEach(() => {
  vi.spyOn(performance, "now").mockImplementation(() => now);
  fetched.length = 0;
  loader.source = {
    ...loader.source,
    text: async url => {
      fetched.push(url);
      if (url.includes("404")) throw new Error("404");
      return atlas;
    },
    picture: async (_url, name) => new Page(name, 10, 10),
  };
});

afterEach(() => {
  vi.restoreAllMocks();
  stage.removeChildren();
});

function unit(id: string): AnimationUnit {
  const made = stage.addChild(new AnimationUnit());
  made.changeMainId(id);
  made.changeMotion("start");
  return made;
}

test("direction and progress choose the picture", async () => {
  const made = unit("215");
  for (const dir of [3, 1]) made.updateFrame(0, dir);
  // Full direction 2 needs atlas 2, which no simple direction uses; simple directions 3 and 1
  // above ask for atlases 3 and 1.
  for (const dir of [2]) made.updateFrame(0, dir, false);
  await pass(20);
  const shownAt = (progress: number, dir: number, simple?: boolean) => {
    made.updateFrame(progress, dir, simple);
    return [made.bitmapData?.url, made.scaleX, made.x];
  };
  const picture = (atlas: number, frame: number) => `effect/215/start/A${atlas}/${frame}.png`;
  expect(shownAt(0, 4)).toEqual([picture(3, 0), 1, 0]);
  // 12 * 0.999 = 11.988 gives frame 11. Simple direction 6 is atlas 1 mirrored, and x moves by the
  // source width of 40, not by the 10 of the cut-out.
  expect(shownAt(0.999, 6)).toEqual([picture(1, 11), -1, 40]);
  // Progress 1 would give index 12, so it is held at the last frame, 11.
  expect(shownAt(1, 6, false)).toEqual([picture(2, 11), -1, 40]);
  expect(fetched).toEqual([3, 1, 2].map(atlas => `effect/215/start/A${atlas}.json`));
});

test("pictures are given back three minutes after their last user, and missing ones are asked for three times", async () => {
  const clear = vi.spyOn(loader, "clear");
  // Packs of an earlier test can run out during these long waits too, so only the urls of 300
  // count.
  const cleared = () => clear.mock.calls.flat().filter(url => url.includes("300"));
  const [first, second] = [unit("300"), unit("300")];
  first.updateFrame(0, 1);
  await pass(20);
  first.removeSelf();
  // Longer than the patience of 180 seconds, but the second user still holds the pack, so no
  // release mark is set.
  await pass(200_000, 1000);
  second.removeSelf();
  await pass(179_000, 1000);
  expect(cleared()).toEqual([]);
  await pass(2000, 1000);
  expect(cleared()).toEqual(["effect/300/start/A1.json"]);

  fetched.length = 0;
  const [missing, none] = [unit("404"), unit("0")];
  // Each failed load of 404 adds to its count, and from three on fetch() refuses. The id "0" is
  // refused before any request.
  for (let i = 0; i < 8; i++) {
    missing.updateFrame(0, 1);
    none.updateFrame(0, 1);
    await pass(10);
  }
  expect(fetched).toHaveLength(3);
});

test("an animation runs by real time, once or without end", async () => {
  const shown: number[] = [];
  class Animation extends AnimationBase {
    override updateFrame = () => void shown.push(this.progress);
    override loopComplete = vi.fn();
  }
  const made = stage.addChild(new Animation());
  made.cycleTime = 100;
  made.play(0, false);
  await pass(60);
  made.cycleTime = 200;
  await pass(40);
  // Progress adds up step by step: 10 of 100 ms is 10%, and after the change 10 of 200 ms is 5%,
  // going on from 60 without a jump.
  expect(shown.map(share => Math.round(share * 100))).toEqual([10, 20, 30, 40, 50, 60, 65, 70, 75, 80]);
  expect(made.loopComplete).not.toHaveBeenCalled();
  await pass(100);
  expect([made.loopComplete.mock.calls.length, made.isPlaying]).toEqual([1, false]);
  made.play();
  // Five cycles of 200 ms pass without another loopComplete.
  await pass(1000);
  expect([made.isPlaying, made.loopComplete.mock.calls.length]).toEqual([true, 1]);
});
