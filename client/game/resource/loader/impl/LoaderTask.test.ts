/*
 * Runs the load queue, the counting of users and the picture holders against clocks that the tests
 * move by hand, with a picture source that answers from memory. Each call of `pass` plays frames:
 * the timer moves on, waiting loads start, and their promises settle before the next frame. Tasks,
 * failure counts and loaded resources are static and outlive a test, so the tests keep to
 * addresses of their own.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { ResRef } from "#client/game/acg/render/sysTools/utils/ResRef";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { Logger } from "#client/vudra/tools/log/Logger";
import { loader } from "#engine/load/Loader";
import { stage } from "#engine/Stage";
import { Page } from "#engine/Texture";
import { timer } from "#engine/Timer";
import { LoaderTask } from "./LoaderTask";

/**
 * Runs on from test to test and is not set back, since the shared timer has already seen the
 * earlier times.
 */
let now = 0;
/** What work is measured with; it stands still unless a test moves it. */
let wall = 0;
/** The addresses that were fetched, in order. */
let fetched: string[] = [];

/** Lets time pass in frames of so many milliseconds, with everything that the start-up keeps running. */
async function pass(ms: number, step = 16): Promise<void> {
  for (const end = now + ms; now < end; ) {
    // The last frame is cut short so that time ends exactly on `end`: 40 ms pass as 16, 16 and 8.
    // The tests of the one-minute limit rely on this.
    now += Math.min(step, end - now);
    timer.update(now);
    timer.runLater();
    LoaderTask.checkQueue();
    // Pictures arrive through promises; giving way here lets their completions run before the next
    // frame begins.
    await new Promise(resolve => setImmediate(resolve));
  }
}

beforeEach(() => {
  fetched = [];
  wall = 0;
  vi.spyOn(performance, "now").mockImplementation(() => wall);
  Logger.getMe().level = "OFF";
  // Only pictures are replaced. This is a plain assignment, which restoring the mocks does not
  // undo, so every test sets it anew to record into the fresh list.
  loader.source = {
    ...loader.source,
    picture: async (url, name) => {
      fetched.push(url);
      if (url.includes("missing")) throw new Error("404");
      return new Page(name, 40, 30);
    },
  };
  timer.update(now);
});

afterEach(() => {
  vi.restoreAllMocks();
  stage.removeChildren();
});

// The clip with `$&` must come out unchanged; used as a replacement text in `String.replace`, it
// would turn into the matched part. A type without an address gives undefined, which `run` answers
// with false.
test("type, id and clip give an address", () => {
  for (const [type, id, clip, url] of [
    ["uiAtlasClip", "farm", "sbtn_$&.png", "ui/farm/sbtn_$&.png"],
    ["uiAtlas", "baseUI.json", undefined, "res/atlas/ui/baseUI.json"],
    ["uiAtlas", "denglu.json", "", "res/atlas/ui/denglu.json"],
    ["map", 1001, "tiles/3", "map/1001/tiles/3"],
    ["icon", "12.png", "any", "icon/12.png"],
    ["nothing", 1, undefined, undefined],
  ] as const)
    expect(getFullResUrl(type, id, clip)).toBe(url);
});

test("an address that failed three times is not asked for again, another clip of the same id is", async () => {
  const task = LoaderTask.getTask("uiClip");
  const done = vi.fn();
  for (let i = 0; i < 3; i++) {
    // several users of one load make it fail once
    expect(task.run("a", done, {}, "missing.png")).toBe(true);
    task.run("a", done, {}, "missing.png");
    await pass(32);
  }
  // Three rounds with two callers each make 6: a completion is called after a failure too. The
  // count of failures went up by one a round and now stands at 3, the limit at which `ask`
  // refuses.
  expect(done).toHaveBeenCalledTimes(6);
  expect(task.run("a", done, {}, "missing.png")).toBe(false);
  expect(task.run("a", done, {}, "missing1.png")).toBe(true);
  await pass(32);
  expect(done).toHaveBeenCalledTimes(7);
  // Three fetches for the first address, as the two requests of a round share one, and one for the
  // other clip.
  expect(fetched).toHaveLength(4);
});

test("a burst of requests is spread over frames, in order", async () => {
  // Each start costs 3 ms of the measured time, and nothing is really loaded.
  const load = vi.spyOn(loader, "load").mockImplementation(() => {
    wall += 3;
  });
  const task = LoaderTask.getTask("map");
  for (let i = 0; i < 10; i++) task.run(i, undefined, {}, "1.png");
  const started: number[] = [];
  while (load.mock.calls.length < 10) {
    LoaderTask.checkQueue();
    started.push(load.mock.calls.length);
  }
  // The time is looked at after each start: 3, 6 and 9 ms are within the limit of 10, 12 is over
  // it, so a round starts four. Ten requests take rounds of 4, 4 and 2.
  expect(started).toEqual([4, 8, 10]);
  expect(load.mock.calls.map(([url]) => url)).toEqual(Array.from({ length: 10 }, (_, i) => `map/${i}/1.png`));
});

test("a resource goes a minute after its last user, unless somebody comes back; by force at once", async () => {
  const task = LoaderTask.getTask("icon");
  const [first, second] = [{}, {}];
  const url = "icon/1.png";
  // Called by hand, because `pass` itself does not give anything back.
  const clean = (): void => LoaderTask.checkClearNonRefRes();
  task.run("1.png", undefined, first);
  await pass(32);
  // The second user joins before the first leaves, so the address never lacks a user and the
  // minute does not start.
  task.addRefOnce(second, "1.png");
  task.clearRefOnce(first, "1.png");
  await pass(61_000, 1000);
  clean();
  expect(loader.find(url)).toBeDefined();

  task.clearRefOnce(second, "1.png");
  await pass(30_000, 1000);
  // Coming back after 30 s deletes the time of leaving. Without that, the check at 70 s would
  // clear the resource.
  task.addRefOnce(first, "1.png");
  await pass(40_000, 1000);
  clean();
  expect(loader.find(url)).toBeDefined();

  task.clearRefOnce(first, "1.png");
  await pass(59_000, 1000);
  clean();
  expect(loader.find(url)).toBeDefined();
  // This makes exactly 60,000 ms since the last user left. Only a shorter time is kept back, so
  // the resource goes now, while at 59,000 it stayed.
  await pass(1000, 1000);
  clean();
  expect(loader.find(url)).toBeUndefined();

  task.run("1.png", undefined, first);
  // This type is among the lasting ones, so its task is not on the list that gives resources back,
  // and even force does not reach it.
  LoaderTask.getTask("uiACBase").run("2.png", undefined, first);
  await pass(32);
  task.clearRefOnce(first, "1.png");
  LoaderTask.getTask("uiACBase").clearRefOnce(first, "2.png");
  LoaderTask.checkClearNonRefRes(true);
  expect([loader.find(url), loader.find("ui/baseUI/2.png")]).toEqual([undefined, expect.anything()]);
});

test("what was given up before its turn is not loaded", async () => {
  const done = vi.fn();
  const user = {};
  LoaderTask.getTask("icon").run("given-up.png", done, user);
  // The request is still in the queue. When its turn comes, `load` no longer finds the user at the
  // address and returns before the loader or the completion is called.
  LoaderTask.getTask("icon").clearRefOnce(user, "given-up.png");
  await pass(32);
  expect([fetched, done.mock.calls]).toEqual([[], []]);
});

test("a holder gives its resource back two minutes after its last user", () => {
  wall = 1000;
  const cleared = vi.spyOn(loader, "clear").mockImplementation(() => {});
  const user = {};
  const [left, visited] = ["left.sk", "visited.sk"].map(url => new ResRef(url));
  for (const holder of [left, visited]) {
    holder.checkAddRef(user);
    // Adding the same user twice counts once, so a single removal leaves the holder without users.
    holder.checkAddRef(user);
    holder.checkDelRef(user);
  }
  // Exactly two minutes are not yet enough, one millisecond more is. Holders go by the measured
  // time, not by the timer, so only `wall` moves here.
  wall += 120_000;
  visited.checkAddRef(user);
  ResRef.updateRef();
  expect(cleared).not.toHaveBeenCalled();
  wall += 1;
  ResRef.updateRef();
  expect(cleared.mock.calls).toEqual([["left.sk"]]);
  visited.checkDelRef(user);
  // Gives back at once what is waiting, though no time has passed since the user left; the second
  // call finds nothing more.
  ResRef.clearCheckingRes();
  ResRef.clearCheckingRes();
  expect(cleared.mock.calls).toEqual([["left.sk"], ["visited.sk"]]);
});

test("two images share a picture, keep it for a while when they leave, and then give it back", async () => {
  const images = [new Image(), new Image()];
  for (const image of images) stage.addChild(image).skin = "ui/act/back.jpg";
  await pass(32);
  expect(fetched).toEqual(["ui/act/back.jpg"]);
  expect(images.map(({ width }) => width)).toEqual([40, 40]);

  images[0].removeSelf();
  await pass(100_000, 1000);
  // It was away for 100 s, less than two minutes. Its return ends the wait, so the texture is
  // still there 130 s after it left.
  stage.addChild(images[0]);
  await pass(30_000, 1000);
  expect(images[0].texture).toBeDefined();

  for (const image of images) image.removeSelf();
  await pass(121_000, 1000);
  expect(images[0].texture).toBeUndefined();
  // Two waits follow each other: the images drop their texture after two minutes, and only then
  // can the task's own minute run out.
  await pass(61_000, 1000);
  LoaderTask.checkClearNonRefRes();
  expect(loader.find("ui/act/back.jpg")).toBeUndefined();

  stage.addChild(images[0]);
  await pass(32);
  expect(images[0].texture).toBeDefined();
  // The loader had let the picture go, so showing the image again fetches it a second time.
  expect(fetched).toHaveLength(2);
});

test("an icon shows the picture of its newest id only, and none for 0", async () => {
  const icon = stage.addChild(new IconApe("0"));
  await pass(32);
  icon.resID = "7.png";
  // Replaces the first id before the queue gets its turn, so `7.png` is never fetched.
  icon.resID = "8.png";
  await pass(32);
  expect([fetched, icon.texture?.url, icon.width]).toEqual([["icon/8.png"], "icon/8.png", 40]);
  icon.resID = "";
  expect(icon.texture).toBeUndefined();
});
