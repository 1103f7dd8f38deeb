/*
 * Drives a real ScaleButton through pointer, stage and timer, with a clock that moves when pass is
 * called, so tweens can be stopped halfway.
 */
import { expect, test, vi } from "vitest";
import { pointer } from "#engine/Pointer";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { ScaleButton } from "./ScaleButton";

let now = 0;
/**
 * The clock runs on across the tests, because the shared timer is given absolute times.
 */
const pass = (ms: number): void => timer.update((now += ms));

test("it shrinks and darkens while it is pressed; a grey one only shrinks", () => {
  pass(0);
  const button = new ScaleButton();
  const looks = (): unknown[] => [button.scaleX, button.filters.length, button.gray];
  for (const gray of [false, true]) {
    button.gray = gray;
    button.state = 2;
    pass(50);
    // Halfway through the 100 ms of scaleTime, the way from 1 to 0.9 stands at 0.95.
    expect(button.scaleX).toBeCloseTo(0.95);
    pass(50);
    expect(looks()).toEqual([0.9, gray ? 0 : 1, gray]);
    button.state = 0;
    pass(100);
    expect(looks()).toEqual([1, 0, gray]);
  }
});

test("a finger at its edge presses it, though it shrinks away from there", () => {
  const clicked = vi.fn();
  const button = stage.addChild(new ScaleButton().pos(100, 100).size(100, 80));
  button.anchorX = button.anchorY = 0.5;
  button.on("click", button, clicked);
  // The button covers x 50 to 150 and y 60 to 140, but 55 to 145 and 64 to 136 once shrunk; the
  // first two points lie between, the third outside both.
  for (const [x, y] of [
    [52, 100],
    [148, 138],
    [155, 100],
  ]) {
    pointer.down(x, y);
    pass(100);
    pointer.up(x, y);
    pass(1000);
  }
  expect(clicked).toHaveBeenCalledTimes(2);
});

test("the base buttons tell the outline of their labels", () => {
  const button = new ScaleButton("ui/baseUI/sbtn_red.png", "确定");
  expect(button.labelStrokeColor).toBe("#6f2609");
  button.skin = "ui/baseUI/sbtn_green_small.png";
  expect(button.labelStrokeColor).toBe("#2f6829");
  button.skin = "ui/act/sbtn_blue.png";
  expect(button.labelStrokeColor).toBe("#2f6829");
});
