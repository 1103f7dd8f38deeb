/*
 * Checks how motions are baked into frames and how a player moves through them in time. The
 * players run on a clock of their own that moves only when a test passes time, so the expected
 * times are exact. They share one stage, which is emptied after each test.
 */
import { afterEach, expect, test, vi } from "vitest";
import { stage } from "../Stage";
import { Page, Texture } from "../Texture";
import { Timer } from "../Timer";
import { BakedMotion } from "./bake";
import type { SkeletonData } from "./SkeletonData";
import { SkeletonPlayer } from "./SkeletonPlayer";
import { SkeletonTemplate } from "./SkeletonTemplate";

const data: SkeletonData = {
  rate: 10,
  bones: [{ name: "body" }, { name: "arm", parent: 0, x: 10 }],
  parts: [{ bone: 1, frame: [0, 0, 8, 8], pivot: [4, 0] }],
  motions: [
    { name: "idle", duration: 1000, tracks: [{ bone: 0, value: "rotation", keys: [0, 0, 1000, 90] }] },
    { name: "hit", duration: 400, tracks: [], marks: [{ name: "open", time: 100 }] },
  ],
};

class TestPlayer extends SkeletonPlayer {
  readonly own = new Timer();
  private _real = 0;
  protected override get clock() {
    return this.own;
  }
  pass(ms: number) {
    // Time goes on in steps of 50, so `ms` should be a multiple of it; 120 would pass 150.
    for (let i = 0; i < ms; i += 50) this.own.update((this._real += 50));
  }
}

function player() {
  const made = stage.addChild(new TestPlayer());
  made.own.update(0);
  made.init(new SkeletonTemplate("x.sk", data, new Texture("x.png", new Page("x.png", 8, 8))));
  return made;
}

afterEach(() => stage.removeChildren());

test("a part follows its bone and the bone's parent", () => {
  const motion = new BakedMotion(data, data.motions[0]);
  // 1000 ms at 10 frames a second make 10 steps, and the frame at the start makes 11.
  expect(motion.frames).toBe(11);
  // At 90 degrees the arm's place (10, 0) turns to (0, 10) and the pivot (4, 0) to (0, 4), which
  // leaves the offset (0, 6). Adding 0 turns -0 into 0, which `toEqual` tells apart.
  const last = [...motion.at(10)].map(value => Math.round(value) + 0);
  expect(last).toEqual([0, 1, -1, 0, 0, 6, 1]);
});

test("one run tells its marks and its end, a loop goes on, and a later start ends on time", () => {
  const made = player();
  const [label, stopped] = [vi.fn(), vi.fn()];
  made.on("label", made, label).on("stopped", made, stopped);
  made.play("hit", false, true, 50);
  made.pass(350);
  expect(label).toHaveBeenCalledExactlyOnceWith({ name: "open" });
  expect(stopped).toHaveBeenCalledOnce();
  expect(made.currentTime).toBe(400);

  made.speed = 2;
  made.play("idle", true);
  made.pass(750);
  // 750 ms at double speed are 1500, which wraps at 1000 to 500.
  expect(made.currentTime).toBe(500);
  made.play("idle", true, false);
  expect(made.currentTime).toBe(500);
  made.play("no such motion");
  expect(made.motionPlayed?.name).toBe("idle");
});

test("off the stage and paused it stands still, and another player can go on in its place", () => {
  const made = player();
  made.play("idle");
  made.pass(300);
  made.removeSelf();
  made.pass(500);
  stage.addChild(made);
  made.pause();
  made.pass(500);
  expect(made.currentTime).toBe(300);
  const next = player();
  // `position` carries `playing` but not the pause, so the next player runs on from 300.
  next.position = made.position;
  next.pass(100);
  expect(next.currentTime).toBe(400);
});
