/*
 * Drives lists and a panel on the shared stage with a simulated finger and hand-run frames, and
 * checks scrolling, cells, selection and layout. `makeList` gives a list that shows four cells of
 * 50 in a height of 200, which most numbers below rest on. Changes show at the end of a frame or
 * as soon as cells or the scroll bar are read, so some tests run `frames` first and others just
 * read. Taps need a frame before them, so that there are cells to hit.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import type { ClickEvent } from "../ClickEvent";
import { Container } from "../Container";
import { runFrame } from "../frame";
import { pointer } from "../Pointer";
import { onReport } from "../report";
import { stage } from "../Stage";
import { Tween } from "../Tween";
import { Label } from "../text/Label";
import { Box } from "./Box";
import { List } from "./List";
import { Panel } from "./Panel";

/**
 * Runs on from test to test, so that the clock never goes back. A frame adds 16 ms: `frames(5)` is
 * 80 ms.
 */
let time = 0;
const frames = (count = 1) => {
  for (let i = 0; i < count; i++) runFrame((time += 16));
};

/** A finger that goes from one place to another, a step each frame, and is lifted unless it stays. */
function swipe(from: [number, number], to: [number, number], stays = false): void {
  pointer.down(...from);
  // A frame passes before each move, so the way is spread over time and the list can glide on
  // after the finger is lifted. A way of 100 makes ten steps of 10.
  for (let step = 1; step <= 10; step++) {
    frames();
    pointer.move(from[0] + ((to[0] - from[0]) * step) / 10, from[1] + ((to[1] - from[1]) * step) / 10);
  }
  if (!stays) pointer.up(...to);
}

/** A cell 100 wide and 50 high. */
class Cell extends Box<unknown> {
  static made = 0;
  constructor() {
    super();
    Cell.made += 1;
    this.size(100, 50);
  }
}

const entries = (count: number) => Array.from({ length: count }, (_, index) => `entry ${index}`);

/** Four cells high, one wide, unless told otherwise. */
function makeList(count: number, set: Partial<List> = {}): List {
  const list = new List();
  // `set` comes last and so wins over the defaults. The entries follow once the list knows its
  // size and its cells.
  Object.assign(list, { width: 100, height: 200, scroll: "vertical", itemRender: Cell, ...set });
  list.array = entries(count);
  return stage.addChild(list);
}

const dataOf = (list: List) => list.cells.map(cell => (cell as Cell).dataSource);

beforeEach(() => {
  Cell.made = 0;
});
afterEach(() => {
  stage.removeChildren();
  // the next tap is no second one
  pointer.down(0, 0);
  pointer.cancel();
  // What still waits for the end of a frame runs here and not in the next test.
  frames(2);
});

test("10,000 entries need only the cells in sight, wherever the list is scrolled", () => {
  const list = makeList(10_000);
  for (const index of [0, 3, 5_000, 4_998, 9_999, 0]) {
    list.scrollTo(index);
    // Entry 9,999 can't stand first: four cells fill the height, so scrolling ends with 9,996 on
    // top.
    const first = Math.min(index, 9_996);
    const cells = list.cells as Cell[];
    // The list may keep cells just outside its edges; those that only touch the window are left
    // out here.
    const inSight = cells.filter(({ y }) => y + 50 > list.scrollBar.value && y < list.scrollBar.value + 200);
    expect(inSight.map(cell => cell.dataSource)).toEqual(entries(10_000).slice(first, first + 4));
    expect(inSight[0].y).toBe(first * 50);
    // overlapping cells lie over each other in one order
    expect(cells.map(cell => cell.parent?.getChildIndex(cell))).toEqual([...cells.keys()]);
  }
  // Six places were shown with these few, because cells that go out of sight are used again for
  // other entries.
  expect(Cell.made).toBeLessThan(9);
  // `allCells` is a plain field that arranges nothing by itself, hence the `refresh`.
  list.allCells = true;
  list.refresh();
  expect(list.cells).toHaveLength(10_000);
});

test("an empty entry has a cell, an empty list has none, and a cell that fails leaves the others alone", () => {
  const list = makeList(0);
  expect(list.cells).toEqual([]);
  list.array = [null, "second"];
  const seen: number[] = [];
  const errors: unknown[] = [];
  // `onReport` gives back the handler it replaces, which is put in again below. Until then the
  // thrown "failed" lands in `errors`, and the cell after it is still rendered.
  const before = onReport(error => errors.push(error));
  list.renderHandler = (_cell: Cell, index) => {
    seen.push(index);
    if (!index) throw "failed";
  };
  expect(dataOf(list)).toEqual([null, "second"]);
  onReport(before);
  expect([seen, errors]).toEqual([[0, 1], ["failed"]]);
});

test("a tap selects; a drag scrolls and clicks nothing; a tap that stops a gliding list clicks nothing", () => {
  const list = makeList(100);
  const clicks: unknown[] = [];
  stage.on("click", clicks, (event: ClickEvent) => clicks.push((event.target as Cell).dataSource));
  list.selectEnable = true;
  frames();
  pointer.tap(50, 75);
  expect([list.selectedIndex, clicks]).toEqual([1, ["entry 1"]]);
  swipe([50, 150], [50, 50]);
  const dropped = list.scrollBar.value;
  expect(dropped).toBeGreaterThan(80);
  frames(5);
  expect(list.scrollBar.value).toBeGreaterThan(dropped + 20);
  // The list still glides, so this tap only stops it: selection and number of clicks stay as they
  // were.
  pointer.tap(50, 75);
  const stopped = list.scrollBar.value;
  frames(5);
  expect(list.scrollBar.value).toBe(stopped);
  expect([list.selectedIndex, clicks.length]).toEqual([1, 1]);
  // The list has moved by more than 100, so y 75 now lies beyond 175 in its content, in entry 3 or
  // later.
  pointer.tap(50, 75);
  expect(list.selectedIndex).toBeGreaterThan(2);
  // This listener is on the stage itself, which the next tests use too.
  stage.offAll(clicks);
});

test("the way of the finger decides between a list and the lists in its cells", () => {
  class Row extends Cell {
    readonly inner = new List();
    protected override showData(): void {
      Object.assign(this.inner, { width: 100, height: 50, scroll: "horizontal", itemRender: Cell });
      this.inner.array = entries(9);
      this.addChild(this.inner);
    }
  }
  const list = makeList(20, { itemRender: Row });
  frames();
  const inner = (list.getCell(1) as Row).inner;
  // Goes 60 sideways and 5 up, so the inner list takes the finger and the outer one lets go.
  swipe([90, 75], [30, 70]);
  expect([list.scrollBar.value, inner.scrollBar.value > 40]).toEqual([0, true]);
  // 6.4 seconds let the inner list come to rest; otherwise its own gliding would change the value
  // compared below.
  frames(400);
  const sideways = inner.scrollBar.value;
  swipe([50, 75], [45, 10]);
  expect([list.scrollBar.value > 40, inner.scrollBar.value]).toEqual([true, sideways]);
});

test("the select handler runs once for each new index, also when it selects another one itself", () => {
  const list = makeList(4);
  const told: number[] = [];
  // Tapping entry 2 tells 2, then the handler's own change tells -1 from within. The outer change
  // has already called the handler and doesn't do so again.
  list.selectHandler = index => {
    told.push(index);
    // a list that only takes clicks
    if (index === 2) list.selectedIndex = -1;
  };
  frames();
  pointer.tap(50, 10);
  pointer.tap(50, 10);
  pointer.tap(50, 110);
  expect(told).toEqual([0, 2, -1]);
  // The list hears clicks on the content around its cells, so a cell that stops the click isn't
  // selected.
  list.getCell(1)?.on("click", list, (event: ClickEvent) => event.stopPropagation());
  pointer.tap(50, 60);
  expect(list.selectedIndex).toBe(-1);
  list.selectedIndex = 3;
  // Index 3 doesn't exist among two entries. The list finds that out when it arranges itself,
  // which is why a frame comes before the check.
  list.array = entries(2);
  frames();
  expect([list.selectedIndex, told]).toEqual([-1, [0, 2, -1, 3, -1]]);
});

test("the render handler sees each new selection, and the cell's mark follows it", () => {
  class Marked extends Cell {
    setUp(): void {
      this.addChild(new Container()).name = "selectBox";
    }
  }
  const list = makeList(3, { itemRender: Marked });
  let marked: number[] = [];
  list.renderHandler = (_cell, index) => {
    if (index === list.selectedIndex) marked.push(index);
  };
  frames();
  list.selectedIndex = 1;
  frames();
  expect(marked).toEqual([1]);
  marked = [];
  list.selectedIndex = 2;
  // Reading `cells` arranges the list at once, so mark and handler are up to date without a frame.
  expect(list.cells.map(cell => cell.getChildByName("selectBox")?.visible)).toEqual([false, false, true]);
  expect(marked).toEqual([2]);
});

// Each row gives first settings, a later change and the places of four cells. In 330 three columns
// with gaps of 10 take 320, so the fourth cell starts a row at 50 + 5. A set `repeatX` wins over
// the width until the width changes, which drops it. Sideways, the height is filled first: two
// cells down, then the next column.
test.each<[string, Partial<List>, (list: List) => void, [number, number][]]>([
  [
    "the width",
    { width: 330, spaceX: 10, spaceY: 5 },
    () => {},
    [
      [0, 0],
      [110, 0],
      [220, 0],
      [0, 55],
    ],
  ],
  [
    "repeatX",
    { width: 330, repeatX: 2 },
    () => {},
    [
      [0, 0],
      [100, 0],
      [0, 50],
      [100, 50],
    ],
  ],
  [
    "a width set later",
    { repeatX: 1 },
    list => (list.width = 200),
    [
      [0, 0],
      [100, 0],
      [0, 50],
      [100, 50],
    ],
  ],
  [
    "repeatX set later",
    { width: 200 },
    list => (list.repeatX = 1),
    [
      [0, 0],
      [0, 50],
      [0, 100],
      [0, 150],
    ],
  ],
  [
    "sideways",
    { scroll: "horizontal", height: 100 },
    () => {},
    [
      [0, 0],
      [0, 50],
      [100, 0],
      [100, 50],
    ],
  ],
])("cells stand by %s", (_name, set, change, expected) => {
  const list = makeList(4, set);
  // The grid must exist before the change, since a new width drops `repeatX` only when it differs
  // from the width of that grid.
  frames();
  change(list);
  expect(list.cells.map(({ x, y }) => [x, y])).toEqual(expected);
});

test("cells that get their size from their data stand side by side too, and there are no more of them", () => {
  const list = makeList(3, { itemRender: Label });
  // The list arranges itself again when the data has given its cells another height than its grid
  // was made with.
  frames();
  const [first, second] = list.cells;
  expect(first.height).toBeGreaterThan(20);
  expect(second.y).toBe(first.height);

  class Late extends Box {
    static made = 0;
    protected override showData(): void {
      Late.made += this.width ? 0 : 1;
      this.size(100, 50);
    }
  }
  // These cells have no size until their data comes. `Late.made` counts those that get their first
  // data, and it must stay near the four in sight instead of reaching 500.
  makeList(500, { itemRender: Late });
  frames();
  expect(Late.made).toBeLessThan(8);
});

test("entries that come in front leave those in sight where they are, unless the list stands at its start", () => {
  const list = makeList(50);
  const array = entries(50);
  list.array = array;
  frames();
  // At its start the list doesn't move along, so the new entry shows on top.
  array.unshift("new");
  list.refresh();
  expect(dataOf(list)[0]).toBe("new");
  list.scrollTo(10);
  // Two entries in front push the list from 500 to 600, so the entry that was at index 10 is still
  // first, now at 12.
  array.unshift("newer", "newest");
  list.refresh();
  expect(list.scrollBar.value).toBe(600);
  expect(array[list.startIndex]).toBe("entry 9");
  // another order of the same entries is nothing that came in front
  list.array = [...array].reverse();
  frames();
  expect(list.scrollBar.value).toBe(600);
});

test("beyond an end the list gives as far as its elastic distance and is back in its time", () => {
  const list = makeList(100);
  Object.assign(list.scrollBar, { elasticDistance: 100, elasticBackTime: 100 });
  swipe([50, 20], [50, 190], true);
  expect(list.scrollBar.value).toBeLessThan(-50);
  expect(list.scrollBar.value).toBeGreaterThan(-100);
  pointer.up(50, 190);
  // 48 of the 100 ms have passed, so the list is still on its way back; after five more frames it
  // is 128.
  frames(3);
  expect(list.scrollBar.value).toBeLessThan(0);
  frames(5);
  expect(list.scrollBar.value).toBe(0);
  list.scrollBar.elasticDistance = 0;
  swipe([50, 20], [50, 190], true);
  expect(list.scrollBar.value).toBe(0);
  pointer.up(50, 190);
});

test("the scroll bar can be tweened, and a finger ends that", () => {
  const list = makeList(100);
  const { scrollBar } = list;
  frames();
  const values: number[] = [];
  scrollBar.on("change", values, () => values.push(scrollBar.value));
  list.tweenTo(20, 160);
  // Entry 20 starts at 1000, and 80 of 160 ms are half the way.
  frames(5);
  expect(scrollBar.value).toBe(500);
  pointer.down(50, 50);
  const held = scrollBar.value;
  // Twice the time of the whole tween, so one that still ran would show.
  frames(20);
  expect(scrollBar.value).toBe(held);
  pointer.up(50, 50);
  // The bar holds the value at its end, 100 × 50 - 200 = 4800, and tells that one and not the
  // million.
  Tween.to(scrollBar, { value: 1e6 }, 0);
  expect([scrollBar.value, values.at(-1)]).toEqual([4800, 4800]);
});

test("a panel scrolls as far as its children reach, and follows when they grow", () => {
  const panel = stage.addChild(new Panel().size(100, 200));
  panel.scroll = "vertical";
  const child = new Container().size(100, 300);
  child.name = "child";
  panel.addChild(child);
  expect([panel.scrollBar.max, panel.getChildByName("child"), panel.childCount]).toEqual([100, child, 1]);
  child.left = 10;
  child.right = 10;
  // The child now reaches 300 beyond the panel, and with 10 kept free on both sides it is 80 wide.
  child.height = 500;
  expect([panel.scrollBar.max, child.width]).toEqual([300, 80]);
  panel.scrollTo(1000);
  expect(child.localToGlobal({ x: 0, y: 500 }).y).toBe(200);
  child.removeSelf();
  expect([panel.scrollBar.max, panel.scrollBar.value]).toEqual([0, 0]);
});

test("a list that ends while it glides leaves nothing behind", () => {
  const list = makeList(100);
  const cells = list.cells;
  swipe([50, 150], [50, 20]);
  frames();
  list.destroy();
  // Read after the end, so that a glide still running would change it in the frames that follow.
  const left = list.scrollBar.value;
  frames(10);
  expect([list.scrollBar.value, cells.every(cell => cell.destroyed), stage.hasListener("mousemove")]).toEqual([
    left,
    true,
    false,
  ]);
});

test("a list says that it is empty once it has been told so", () => {
  const list = stage.addChild(new List().size(100, 200));
  Object.assign(list, { scroll: "vertical", itemRender: Cell, nothing: "还没有战报" });
  const words = () => {
    frames();
    return list.children.some(child => child instanceof Label && child.visible && child.text === "还没有战报");
  };
  expect(words()).toBe(false);
  list.array = [];
  expect(words()).toBe(true);
  list.array = entries(1);
  expect(words()).toBe(false);
  // `undefined` counts as having been told that there is nothing, unlike a list whose `array` was
  // never set.
  list.array = undefined;
  expect(words()).toBe(true);
});
