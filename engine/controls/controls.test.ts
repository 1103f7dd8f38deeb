/*
 * Drives a list of 10000 entries through simulated frames and a simulated finger, then prints its
 * scroll offset, the entries in its cells and how many cells were built. The helpers share one
 * clock, and the cell class keeps a count across lists that is reset before each test.
 */
import { afterEach, beforeEach, describe, expect, test } from "vitest";
import { Container } from "../Container";
import { create } from "../create";
import { runFrame } from "../frame";
import { pointer } from "../Pointer";
import { stage } from "../Stage";
import { Label } from "../text/Label";
import { Box } from "./Box";
import { Button } from "./Button";
import { Drag } from "./Drag";
import { List } from "./List";
import { Panel } from "./Panel";
import { Slider } from "./Slider";

/**
 * Runs on through the whole file, so the time handed to `runFrame` never steps back between tests.
 */
let time = 0;
const frames = (count = 1) => {
  for (let i = 0; i < count; i++) runFrame((time += 16));
};

/** A finger that goes from one place to another, a few pixels a frame, and is lifted. */
const swipe = (from: [number, number], to: [number, number], steps = 10) => {
  pointer.down(...from);
  // A frame passes before each move, so the drag has a speed: 100 pixels in 10 steps is 10 pixels
  // every 16 ms.
  for (let i = 1; i <= steps; i++) {
    frames();
    pointer.move(from[0] + ((to[0] - from[0]) * i) / steps, from[1] + ((to[1] - from[1]) * i) / steps);
  }
  pointer.up(...to);
};

/** A cell 100 by 50 that remembers what it was given. */
class Cell extends Box<string> {
  static made = 0;
  given = 0;
  constructor() {
    super();
    Cell.made += 1;
    this.size(100, 50);
  }
  protected override showData(): void {
    this.given += 1;
  }
}

const makeList = (count: number, set: Partial<List> = {}) => {
  const list = new List();
  list.size(100, 200);
  list.scroll = "vertical";
  list.itemRender = Cell;
  // Comes after the defaults, so that `set` can replace them, and before the entries are handed
  // over.
  Object.assign(list, set);
  list.array = Array.from({ length: count }, (_, index) => `entry ${index}`);
  return stage.addChild(list);
};
const shown = (list: List) => list.cells.map(cell => (cell as Cell).dataSource);

beforeEach(() => {
  Cell.made = 0;
});
afterEach(() => {
  stage.removeChildren();
  frames();
});

test("x", () => {
  const list = makeList(10000);
  frames();
  console.log(shown(list), Cell.made);
  swipe([50, 150], [50, 50]);
  console.log(list.scrollBar.value, shown(list));
  // 200 frames are 3200 ms, in which the list can glide on after the finger has lifted.
  frames(200);
  console.log(
    list.scrollBar.value,
    shown(list),
    Cell.made,
    list.cells.map(c => c.y),
  );
  list.scrollTo(9999);
  console.log(list.scrollBar.value, shown(list), Cell.made);
});
