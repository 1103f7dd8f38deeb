/*
 * Checks the slider's rounding and limits, its answer to a finger, and the share a progress bar
 * fills. Textures are kept in the loader under the names that `partSkin` derives, and the pointer
 * is driven directly in stage pixels.
 */
import { afterEach, expect, test } from "vitest";
import { loader } from "../load/Loader";
import { pointer } from "../Pointer";
import { stage } from "../Stage";
import { Page, Texture } from "../Texture";
import { ProgressBar } from "./ProgressBar";
import { Slider } from "./Slider";

for (const [name, width] of [
  ["test.png", 100],
  ["test$bar.png", 100],
  ["test$knob.png", 20],
] as const)
  loader.keep(name, new Texture(name, new Page(name, width, 20)));

afterEach(() => stage.removeChildren());

// With min 1 and step 3, 6 becomes 1 + round(5 / 3) * 3 = 7. NaN falls back to 0.
test.each<[Partial<Slider>, number, number]>([
  [{ max: 10 }, 12.7, 10],
  [{ max: 10 }, 6.6, 7],
  [{ min: 1, max: 10, step: 3 }, 6, 7],
  [{ max: 1, step: 0.1 }, 0.32, 0.3],
  [{ max: 1, step: 0 }, 0.32, 0.32],
  [{ min: 3, max: 3 }, 8, 3],
  [{ max: 10 }, Number.NaN, 0],
])("a slider of %o set to %d stands at %d", (set, value, expected) => {
  // `value` must be assigned last: under the default step of 1, 0.32 would already have become 0.
  expect(Object.assign(new Slider(), set, { value }).value).toBe(expected);
});

test("pressing and dragging set the value between the knob's ends; every change is told once", () => {
  const slider = stage.addChild(new Slider());
  Object.assign(slider, { skin: "test.png", width: 220, height: 20, max: 10 });
  const told: number[] = [];
  slider.changeHandler = value => {
    told.push(value);
    // nothing is bought none times
    if (value === 0) slider.value = 1;
  };
  // The knob leaves 220 - 20 = 200 pixels of way, so x = 110 gives (110 - 10) / 200 * 10 = 5. At
  // 112 the 5.1 rounds to 5 again and isn't told.
  pointer.down(110, 10);
  pointer.move(112, 50);
  pointer.move(400, 300);
  pointer.move(-50, 0);
  pointer.up(-50, 0);
  pointer.move(110, 10);
  expect(told).toEqual([5, 10, 0, 1]);
  slider.max = 0;
  expect(slider.value).toBe(0);
});

test("a progress bar fills its middle and keeps its borders", () => {
  const bar = new (class extends ProgressBar {
    get filled() {
      return this.fill.visible && [this.fill.skin, this.fill.width];
    }
  })();
  // The borders take 30 of 230 pixels, so half is 30 + 200 * 0.5 = 130. At 0 only the borders
  // would remain, and the filling is hidden.
  Object.assign(bar, { value: 0.5, sizeGrid: "0,10,0,20", skin: "test.png", width: 230 });
  expect(bar.filled).toEqual(["test$bar.png", 130]);
  bar.value = 0;
  expect(bar.filled).toBe(false);
  bar.value = 3;
  expect([bar.value, bar.filled]).toEqual([1, ["test$bar.png", 230]]);
});
