/*
 * Checks shakes, endless tweens, glows and blinking by handing the engine's timer its frames by
 * hand, so no test waits for real time. The tests share one clock that is not reset between them.
 * Each test therefore measures from its own calls.
 */
import { expect, test } from "vitest";
import { Container } from "#engine/Container";
import type { GlowFilter } from "#engine/filters";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { MyFilters } from "./MyFilters";
import { YYBling } from "./YYBling";
import { YYTween } from "./YYTween";

let now = 0;
/** Lets frames of 10 ms pass. */
function pass(ms: number): void {
  for (const end = now + ms; now < end; ) timer.update((now += 10));
}
pass(10);

test("a shake swings out and back, and a second one starts from the first place", () => {
  const box = new Container();
  box.pos(5, 5);
  YYTween.shake(box, 100, 0, 1000);
  // The way out takes a tenth of the 1000 ms, so after 100 ms the box is at 5 + 100.
  pass(100);
  expect(box.x).toBeCloseTo(105, 0);
  // The box is still pushed out here; if the running shake were not undone first, 105 would become
  // its resting place.
  YYTween.shake(box, 0, 50, 1000);
  expect([box.x, box.y]).toEqual([5, 5]);
  pass(1100);
  expect([box.x, box.y]).toEqual([5, 5]);
  YYTween.shake(box, 0, 50, 1000);
  pass(50);
  YYTween.stopShake(box);
  pass(50);
  expect(box.y).toBe(5);
});

test("back and forth goes on until the tweens are cleared; restarting jumps back", () => {
  const swing = { x: 0 };
  const jump = { x: 0 };
  YYTween.to(swing, { x: 100 }, 100);
  YYTween.to(jump, { x: 100 }, 100, undefined, undefined, true, 0, true);
  pass(1150);
  expect(swing.x).toBeGreaterThan(0);
  expect(swing.x).toBeLessThan(100);
  expect(jump.x).toBeLessThan(100);
  Tween.clearAll(swing);
  Tween.clearAll(jump);
  const { x } = swing;
  pass(200);
  expect(swing.x).toBe(x);
});

test("a glow pulses for its cycles and leaves the picture without filters", () => {
  const box = new Container();
  MyFilters.yyGlow(box, "#ff0000", 16, 0, 0, 2);
  pass(1000);
  expect((box.filters[0] as GlowFilter).blur).toBeCloseTo(16, 0);
  // Two cycles of 2000 ms: the filter is still there at 3900 and gone at 4100.
  pass(2900);
  expect(box.filters).toHaveLength(1);
  pass(200);
  expect(box.filters).toEqual([]);
});

test("what blinks follows one value, and is whole again afterwards", () => {
  const [shown, hidden, stranger] = [new Container(), new Container(), new Container()];
  stage.addChild(shown);
  YYBling.register(shown, 100);
  // The 999 has no effect, since the first registration has set the pace; being off the stage
  // keeps this alpha at 1.
  YYBling.register(hidden, 999);
  pass(60);
  expect(shown.alpha).toBeLessThan(0.7);
  expect(hidden.alpha).toBe(1);
  YYBling.unregister(shown);
  stranger.alpha = 0.5;
  YYBling.unregister(stranger);
  pass(50);
  expect([shown.alpha, stranger.alpha]).toEqual([1, 1]);
});
