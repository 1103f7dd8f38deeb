/*
 * Drives tab bars, radio groups, check boxes and buttons with taps and set properties, and
 * compares what they show with what they tell. `makeTabs` puts a bar of three buttons on the stage
 * and gives back a log of its event and its handler, in the order they run. Stage and pointer are
 * shared by the tests, so a cleanup follows each one.
 */
import { afterEach, expect, test } from "vitest";
import type { ClickEvent } from "../ClickEvent";
import { Container } from "../Container";
import { runFrame } from "../frame";
import { pointer } from "../Pointer";
import { stage } from "../Stage";
import { Button } from "./Button";
import { CheckBox } from "./CheckBox";
import { RadioGroup } from "./RadioGroup";
import { TabBar } from "./TabBar";

afterEach(() => {
  stage.removeChildren();
  // the next tap is no second one
  pointer.down(0, 0);
  pointer.cancel();
});

/** Three tabs, each 100 wide, as a scene would make them: properties first, children after. */
function makeTabs(set: Partial<TabBar> = {}) {
  const bar = new TabBar();
  // With no items yet the bar keeps the index as it is set. The "change" from that goes unheard
  // because the listeners come further down, so `told` starts out empty.
  Object.assign(bar, set);
  for (const name of ["item0", "item1", "item2"])
    bar.addChild(Object.assign(new Button().size(100, 50), { name, tag: `node${name.at(-1)}` }));
  const told: (number | string)[] = [];
  bar.on("change", told, () => told.push("change"));
  bar.selectHandler = index => told.push(index);
  return { bar: stage.addChild(bar), told };
}

const selected = (bar: TabBar | RadioGroup) => bar.items.map(item => item.selected);

test("a bar selects what its scene says, and tells only of other indexes", () => {
  const { bar, told } = makeTabs({ selectedIndex: 1, space: 10 });
  expect([selected(bar), told]).toEqual([[false, true, false], []]);
  // Children that were only added aren't lined up yet. With 10 between buttons of 100 they come to
  // 0, 110 and 220, so x 230 lies in the third.
  bar.placeItems();
  expect(bar.items.map(item => item.x)).toEqual([0, 110, 220]);
  pointer.tap(230, 10);
  pointer.tap(230, 10);
  expect([bar.selection?.tag, selected(bar), told]).toEqual(["node2", [false, false, true], ["change", 2]]);
  bar.selectedIndex = 7;
  expect([bar.selectedIndex, selected(bar), told.at(-1)]).toEqual([-1, [false, false, false], -1]);
});

test("a handler may go back to the tab before", () => {
  const { bar } = makeTabs({ selectedIndex: 0 });
  const shown: number[] = [];
  const closed = 1;
  // Setting 1 calls this handler, which sets 0 within the call. The inner change is told with 0,
  // so `shown` gets only that.
  bar.selectHandler = index => {
    if (index === closed) bar.selectedIndex = 0;
    else shown.push(index);
  };
  bar.selectedIndex = closed;
  expect([bar.selectedIndex, selected(bar), shown]).toEqual([0, [true, false, false], [0]]);
  bar.selectHandler = index => shown.push(index);
  // Here the event, which comes before the handler, moves on from 1 to 2. The handler hears 2 from
  // the inner change; the outer one stays silent because the index is no longer 1.
  bar.on("change", bar, () => {
    if (bar.selectedIndex === closed) bar.selectedIndex = 2;
  });
  bar.selectedIndex = closed;
  expect([bar.selectedIndex, shown]).toEqual([2, [0, 2]]);
});

test("items come and go: the selection stays with its item, or ends with it", () => {
  const { bar, told } = makeTabs({ selectedIndex: 1, space: 5 });
  const [first, second, third] = bar.items;
  // The selected button goes from index 1 to 0 but is still the same button, so nothing is told.
  bar.delItem(first);
  expect([bar.selectedIndex, bar.selection, told]).toEqual([0, second, []]);
  expect(bar.items.map(item => item.x)).toEqual([0, 105]);
  // moved to another container, as tabs are that can't be shown now
  new Container().addChild(second);
  expect([bar.selectedIndex, second.parent === bar, told]).toEqual([-1, false, ["change", -1]]);
  bar.removeChildren();
  for (const item of [third, second, first]) bar.addItem(item);
  bar.selectedIndex = 0;
  expect([bar.selection, selected(bar)]).toEqual([third, [true, false, false]]);
  // A hidden item takes no room: the third stands right after the first, at 100 + 5.
  bar.items[1].visible = false;
  bar.placeItems();
  expect(bar.items[2].x).toBe(105);
});

test("labels make the items that are missing, whenever their look is set", () => {
  const group = new RadioGroup();
  // `labels` only waits here, so the `labelSize` set after it still reaches the buttons, and the
  // index 2 set before there are items marks the last one.
  Object.assign(group, { selectedIndex: 2, labels: "一,二,三", labelSize: 30 });
  expect([group.items.map(item => [item.label, item.labelSize]), selected(group)]).toEqual([
    [
      ["一", 30],
      ["二", 30],
      ["三", 30],
    ],
    [false, false, true],
  ]);
  group.items[0].event("click");
  group.items[0].event("click");
  expect(selected(group)).toEqual([true, false, false]);
  group.labels = "甲";
  runFrame(16);
  expect(group.labels).toBe("甲,二,三");
  // pictures that come late push the others aside
  group.items[0].size(100, 50);
  expect(group.items[1].x).toBe(100);
});

test("a check box turns with each click unless its owner decides", () => {
  const box = stage.addChild(new CheckBox().size(40, 40));
  let changes = 0;
  box.on("change", box, () => changes++);
  const seen: boolean[] = [];
  box.on("click", box, (_event: ClickEvent) => seen.push(box.selected));
  // whoever drags has looked at it
  const look = () => {
    pointer.down(10, 10);
    pointer.cancel();
  };
  // The second of two taps in a row gives no click, so four taps leave three entries in `seen`. A
  // cancelled press in between makes the next tap a first one again.
  pointer.tap(10, 10);
  pointer.tap(10, 10);
  look();
  pointer.tap(10, 10);
  look();
  box.toggles = false;
  pointer.tap(10, 10);
  expect([seen, changes]).toEqual([[true, false, false], 2]);
});

test("a button shows what the pointer does, and a selected one stays pressed", () => {
  const button = stage.addChild(new Button().size(40, 40));
  const states: number[] = [];
  const note = () => states.push(button.state);
  pointer.move(200, 200);
  pointer.move(10, 10);
  note();
  pointer.down(10, 10);
  note();
  pointer.move(200, 200);
  note();
  pointer.up(200, 200);
  button.selected = true;
  pointer.tap(10, 10);
  note();
  expect(states).toEqual([1, 2, 0, 2]);
});
