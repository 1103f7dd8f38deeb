/*
 * Runs `UIApe` with a mocked atlas task, so that a test decides whether the atlas is granted, how
 * far it has come and when it is done. `pass` lets time go by between the steps.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { LoaderTask } from "#client/game/resource/loader/impl/LoaderTask";
import { create } from "#engine/create";
import { Scene } from "#engine/scene/Scene";
import { pass, startScreens } from "#test/kit/screens";
import type { chilunjiazaiUI } from "#ui/chilunjiazaiUI";
import { UIApe } from "./UIApe";

class Screen extends Scene {
  static override readonly scene = "test";
  static override readonly layout = { type: "Scene" };
}

startScreens();
const run = vi.spyOn(LoaderTask.getTask("uiAtlas"), "run");
const loaded = vi.fn();

// `void` matters: `mockReset` returns the mock, and Vitest would call a returned function as
// cleanup after the test.
beforeEach(() => void run.mockReset());

/** Puts a loader on the stage, as the first opening of a manager does. */
function load(atlas?: string): UIApe {
  const loader = create(UIApe, Screen, "test", atlas);
  loader.once("loaded", loader, loaded);
  return ACGRender.myTips.addChild(loader);
}

test("a screen without atlas is there with the next frame", () => {
  const loader = load();
  // The loader has left its parent already, though the screen comes only with the next frame.
  expect([loader.view, loader.parent, loader.uiLoading]).toEqual([undefined, undefined, true]);
  pass(16);
  expect(loader.view).toBeInstanceOf(Screen);
  expect(loaded.mock.lastCall?.[0]).toBe(loader);
});

test("wheels turn in the middle of the page when the atlas takes long", () => {
  run.mockReturnValue(true);
  const loader = load("slow.json");
  // The mock never calls back, so the test calls the callbacks itself, with the caller that was
  // passed along as `this`.
  const [atlas, done, caller, , progress] = run.mock.lastCall!;
  const tell = progress!.bind(caller);
  tell(0.1);
  pass(2900);
  expect([atlas, loader.childCount]).toEqual(["slow.json", 0]);
  // No wheels after 2900, but wheels after 3100: a quick load shows none.
  pass(200);
  const wheels = loader.children[0] as chilunjiazaiUI;
  expect(wheels.labProgress.text).toBe("全力加载UI中...10%");
  // The percentage is cut, not rounded: 0.629 gives 62, not 63.
  tell(0.629);
  pass(500);
  expect(wheels.labProgress.text).toBe("全力加载UI中...62%");
  expect([wheels.imgGear1.rotation > 0, wheels.imgGear2.rotation < 0]).toEqual([true, true]);
  expect(wheels.localToGlobal({ x: wheels.width / 2, y: wheels.height / 2 })).toEqual({ x: 375, y: 667 });

  done!.call(caller as never);
  pass(16);
  expect([loader.view, loader.parent, wheels.destroyed]).toEqual([expect.any(Screen), undefined, true]);
});

test("an atlas that is refused leaves a screen without pictures", () => {
  // With `false` no callback is made, and the screen must come all the same.
  run.mockReturnValue(false);
  const loader = load("missing.json");
  pass(16);
  expect(loader.view).toBeInstanceOf(Screen);
});
