/*
 * Checks the container tree and the pointer that works on it: display events, layout, conversion
 * of points, z-order, clicks and hit tests. The tests share one stage, emptied after each, so a
 * listener on the stage itself must be taken off by the test that put it there. Where exact times
 * matter, `performance.now` is replaced by a clock that the test sets by hand, in milliseconds,
 * and restores at the end. A press whose handler calls `pointer.later` counts as unanswered until
 * the function that this returns is called.
 */
import { afterEach, expect, test, vi } from "vitest";
import { Container } from "./Container";
import { Button } from "./controls/Button";
import { runFrame } from "./frame";
import { Pointer } from "./Pointer";
import { Stage } from "./Stage";

/**
 * Runs frames 16 ms apart. The time lives outside the returned function, so it goes on from call
 * to call and never steps back.
 */
const frames = (() => {
  let time = 0;
  return (count = 1) => {
    for (let i = 0; i < count; i++) runFrame((time += 16));
  };
})();

const stage = new Stage();
const box = (name: string, x: number, y: number, width: number, height: number) => {
  const made = new Container();
  made.name = name;
  return made.pos(x, y).size(width, height);
};

// Without this, containers left by one test would lie in the way of the next one's taps.
afterEach(() => stage.removeChildren());

test("display follows the stage through ancestors, and a container may leave during its own display", () => {
  const log: string[] = [];
  const parent = box("parent", 0, 0, 10, 10);
  const shy = parent.addChild(box("shy", 0, 0, 10, 10));
  const last = parent.addChild(box("last", 0, 0, 10, 10));
  // Listening starts only after `shy` and `last` have joined the parent, so their "added" isn't in
  // the log.
  for (const node of [parent, shy, last])
    for (const type of ["added", "removed", "display", "undisplay"])
      node.on(type, node, () => log.push(`${node.name} ${type}`));
  // Leaves in the middle of the walk through the tree. `enterStage` walks over a copy of the
  // children, so `last` still gets its "display".
  shy.on("display", shy, () => shy.removeSelf());
  stage.addChild(parent);
  expect(log).toEqual([
    "parent added",
    "parent display",
    "shy display",
    "shy removed",
    "shy undisplay",
    "last display",
  ]);
  log.length = 0;
  // The parent is on the stage already, so this only moves it to the top and tells nothing.
  stage.addChild(parent);
  expect(log).toEqual([]);
});

test("relative layout holds from the moment of adding and follows the parent's size", () => {
  const parent = box("parent", 0, 0, 400, 300);
  const child = box("child", 0, 0, 100, 50);
  child.anchorX = 0.5;
  child.right = 20;
  child.centerY = 10;
  parent.addChild(child);
  // x: 400 - 20 - 100 puts the left edge at 280, and the anchor adds half the width, 50. y: (300 -
  // 50) / 2 + 10 = 135.
  expect([child.x, child.y]).toEqual([330, 135]);
  parent.size(500, 400);
  expect([child.x, child.y]).toEqual([430, 185]);
  child.left = 20;
  // With both edges given the width follows: 500 - 20 - 20 = 460. The pivot grows with it to 230,
  // so x is 20 + 230.
  expect([child.width, child.x]).toEqual([460, 250]);
});

test("a container without a size of its own stays centred while its content grows", () => {
  const parent = box("parent", 0, 0, 400, 300);
  const group = parent.addChild(new Container());
  group.centerX = 0;
  const child = group.addChild(box("child", 0, 0, 100, 20));
  expect(group.x).toBe(150);
  // The child reports its new size to the group, which has a layout and no size of its own and so
  // places itself anew: (400 - 200) / 2 = 100.
  child.width = 200;
  expect(group.x).toBe(100);
});

test("points convert between turned, mirrored and scaled containers", () => {
  const outer = stage.addChild(box("outer", 100, 100, 200, 200));
  outer.rotation = 90;
  const inner = outer.addChild(box("inner", 50, 0, 40, 40));
  inner.skewY = 180;
  inner.scaleY = 2;
  // The inner container mirrors x and doubles y: (10, 5) becomes (50 - 10, 0 + 10) = (40, 10) in
  // the outer one. The quarter turn makes (-10, 40) of it, and the outer position adds 100 to
  // both.
  const place = inner.localToGlobal({ x: 10, y: 5 });
  expect(place.x).toBeCloseTo(90);
  expect(place.y).toBeCloseTo(140);
  const back = inner.globalToLocal(place);
  expect([back.x, back.y].map(Math.round)).toEqual([10, 5]);
  const other = stage.addChild(box("other", 7, 9, 10, 10));
  other.adopt(inner);
  // Only the position is kept by `adopt`; turn and scale of the old parent are not carried over.
  // The inner origin (50, 0) lay at (100, 150) on the stage. Rounding takes away the small errors
  // of sine and cosine.
  expect([inner.x + 7, inner.y + 9].map(Math.round)).toEqual([100, 150]);
});

test("a higher z-order stands in front from the end of the frame on, equal ones keep their places", () => {
  const [a, b, c] = ["a", "b", "c"].map(name => stage.addChild(box(name, 0, 0, 1, 1)));
  a.zOrder = 5;
  c.zOrder = -1;
  // Setting `zOrder` only asks for a sort late in the frame; until then the children keep their
  // old order.
  frames();
  expect(stage.children).toEqual([c, b, a]);
  // Both calls move a child to the end, which gives a, c, b until the next frame sorts them again.
  stage.addChild(c);
  stage.addChild(b);
  frames();
  expect(stage.children, "also when one is put on top again").toEqual([c, b, a]);
});

test("a click finds the innermost taker, bubbles until stopped, and always reaches the stage", () => {
  const pointer = new Pointer(stage);
  const log: string[] = [];
  const view = stage.addChild(box("view", 0, 0, 300, 300));
  const button = view.addChild(box("button", 50, 50, 100, 50));
  button.takesMouse = true;
  const label = button.addChild(box("label", 10, 10, 50, 20));
  view.on("click", view, (event: { target: Container }) => log.push(`view<${event.target.name}`));
  const hear = (event: { target: Container }) => log.push(`stage<${event.target.name}`);
  stage.on("click", stage, hear);

  pointer.tap(65, 65);
  // The label under the finger has no listener and isn't made for the mouse, so the button is the
  // target.
  expect(log).toEqual(["view<button", "stage<button"]);
  log.length = 0;
  button.on("click", button, (event: { stopPropagation(): void }) => event.stopPropagation());
  pointer.tap(65, 65);
  expect(log).toEqual(["stage<button"]);
  log.length = 0;
  pointer.tap(250, 250);
  expect(log).toEqual(["view<view", "stage<view"]);
  log.length = 0;
  label.takesMouse = true;
  // Sent straight to the label, without the pointer. The button above it stops the event, so the
  // view hears nothing.
  label.event("click");
  expect(log).toEqual(["stage<label"]);
  log.length = 0;
  // Neither a press that was cancelled nor one let go far from where it began may click.
  pointer.down(65, 65);
  pointer.cancelClick();
  pointer.up(65, 65);
  pointer.down(65, 65);
  pointer.up(250, 250);
  expect(log).toEqual([]);
  // The stage outlives the test and `afterEach` removes only children, so this listener would
  // stay.
  stage.off("click", stage, hear);
});

test("the next of several quick taps don't press what lay behind the first one's target", () => {
  const clock = vi.spyOn(performance, "now").mockReturnValue(10_000);
  const pointer = new Pointer(stage);
  const pressed: string[] = [];
  for (const name of ["behind", "dialog"]) {
    const view = stage.addChild(box(name, 0, 0, 100, 100));
    view.takesMouse = true;
    view.on("click", view, () => {
      pressed.push(name);
      view.removeSelf();
    });
  }
  // The clock stands still: the dialog goes with the first tap, and the two others fall on
  // "behind" at the same moment.
  for (const x of [50, 52, 50]) pointer.tap(x, 50);
  expect(pressed).toEqual(["dialog"]);
  clock.mockReturnValue(10_400);
  pointer.tap(50, 50);
  expect(pressed).toEqual(["dialog", "behind"]);
  clock.mockRestore();
});

test("a tap means what the finger has seen: a new thing only after a moment, what was there before at once", () => {
  const clock = vi.spyOn(performance, "now");
  const pointer = new Pointer(stage);
  const pressed: unknown[] = [];
  const row = stage.addChild(box("row", 0, 0, 100, 100));
  row.takesMouse = true;
  row.on("click", row, () => pressed.push(row.meaning));
  // "second" is first met at 10,200: 300 ms later it is still too new, 500 ms later it counts. At
  // 10,900 it counts at once, though "third" came between, because it was known before.
  const steps: [time: number, meaning: string, pressed: boolean][] = [
    [10_000, "first", true],
    [10_100, "first", true],
    [10_200, "second", false],
    [10_500, "second", false],
    [10_700, "second", true],
    [10_800, "third", false],
    [10_900, "second", true],
  ];
  for (const [time, meaning, isPressed] of steps) {
    clock.mockReturnValue(time);
    row.meaning = meaning;
    pressed.length = 0;
    pointer.tap(50, 50);
    expect(pressed, `${meaning} at ${time}`).toEqual(isPressed ? [meaning] : []);
  }
  clock.mockRestore();
});

test("a tap that a busy page hears late means what the finger had seen", () => {
  const clock = vi.spyOn(performance, "now").mockReturnValue(10_000);
  const pointer = new Pointer(stage);
  const pressed: unknown[] = [];
  const row = stage.addChild(box("row", 0, 0, 100, 100));
  row.takesMouse = true;
  // The press itself gives the row a new meaning, so the row is a new thing from 10,000 on.
  row.on("click", row, () => pressed.push((row.meaning = pressed.length)));
  pointer.tap(50, 50);
  clock.mockReturnValue(10_800);
  // The clock already shows 10,800 for all three; only the time given to `up` tells when the
  // finger rose. 200 and 300 ms after the change are too early, 800 is enough.
  for (const time of [10_200, 10_300, 10_800]) {
    pointer.down(50, 50);
    pointer.up(50, 50, time);
  }
  expect(pressed).toEqual([0, 1]);
  clock.mockRestore();
});

test("until a tap is answered its control rests, wherever the finger meets it; others don't", () => {
  const clock = vi.spyOn(performance, "now").mockReturnValue(10_000);
  const pointer = new Pointer(stage);
  const pressed: string[] = [];
  const answers: (() => void)[] = [];
  for (const [x, control] of [
    [0, new Button()],
    [300, new Container()],
  ] as const) {
    stage.addChild(control).pos(x, 0).size(270, 80);
    control.on("click", control, () => {
      pressed.push(`${control.meaning ?? x}`);
      answers.push(pointer.later(() => {}));
    });
  }
  // Two taps on each control, far apart: the second of each pair finds its control still waiting
  // for an answer.
  for (const x of [50, 200, 310, 500]) pointer.tap(x, 40);
  expect(pressed).toEqual(["0", "300"]);
  // scrolled, a list uses the controls of one row for another
  const row = stage.hitTest(500, 40);
  // A scroll alone doesn't wake the control: with its old meaning it goes on resting. With a new
  // one it takes the first of the two taps, then rests again.
  for (const [meaning, presses] of [
    [undefined, 0],
    ["another row", 1],
  ] as const) {
    pointer.down(310, 40);
    pointer.cancelClick();
    pointer.up(310, 40);
    row.meaning = meaning;
    pressed.length = 0;
    for (const x of [310, 500]) pointer.tap(x, 40);
    expect(pressed).toEqual(Array(presses).fill(meaning));
  }
  // Once answered, the button can be pressed again with an unchanged meaning.
  for (const answer of answers) answer();
  clock.mockReturnValue(11_000);
  pointer.tap(200, 40);
  expect(pressed).toEqual(["another row", "0"]);
  clock.mockRestore();
});

test("a button that stands for another thing is pressed anew once the player has gone on to that", () => {
  const pointer = new Pointer(stage);
  const pressed: unknown[] = [];
  const [raise, next] = [0, 300].map(x => stage.addChild(new Button()).pos(x, 0).size(200, 80));
  raise.meaning = "first hero";
  raise.on("click", raise, () => {
    pressed.push(raise.meaning);
    pointer.later(() => {});
  });
  next.on("click", next, () => {
    raise.meaning = "second hero";
  });
  // The second tap changes what `raise` stands for, so the third counts at once although the first
  // was never answered. The fourth asks for the second hero again and is dropped.
  for (const x of [50, 350, 150, 50]) pointer.tap(x, 40);
  expect(pressed).toEqual(["first hero", "second hero"]);
});

test("whoever has pressed something else waits only with what would ask for the same again", () => {
  const clock = vi.spyOn(performance, "now").mockReturnValue(10_000);
  const pointer = new Pointer(stage);
  const asked: string[] = [];
  const screen = stage.addChild(box("screen", 0, 0, 400, 100));
  const buttons = ["sell", "buy"].map(name => {
    const button = screen.addChild(new Button());
    button.name = name;
    button.on("click", button, () => {
      asked.push(`${name} ${screen.subject}`);
      pointer.later(() => {});
    });
    return button.pos(0, 0).size(100, 100);
  });
  screen.addChild(new Button()).pos(300, 0).size(100, 100);
  /** Another page comes, the player looks at it and presses the button that lies there. */
  const press = (page: number, subject: string): void => {
    // A press on something else comes first, so the buttons aren't simply hit twice in a row.
    pointer.tap(350, 50);
    for (const [index, button] of buttons.entries()) button.visible = index === page;
    screen.subject = subject;
    // each opening is something new to look at
    screen.meaning = {};
    // Must come before the clock moves on: the new page is met now and tapped 500 ms later, when
    // it is no longer too new.
    pointer.takes(50, 50);
    clock.mockReturnValue(performance.now() + 500);
    pointer.tap(50, 50);
  };
  // The second round with "sword" adds nothing: neither selling nor buying it has been answered.
  // "shield" in between is a different subject and passes.
  for (const subject of ["sword", "shield", "sword"]) for (const page of [0, 1]) press(page, subject);
  // also when he has scrolled meanwhile
  pointer.down(350, 50);
  pointer.cancelClick();
  pointer.up(350, 50);
  press(1, "sword");
  expect(asked).toEqual(["sell sword", "buy sword", "sell shield", "buy shield"]);
  clock.mockRestore();
});

test("a finger that rolls off a small control still means it, one that goes further doesn't", () => {
  const pointer = new Pointer(stage);
  const pressed: number[] = [];
  const cell = stage.addChild(box("cell", 0, 0, 100, 100));
  const icon = cell.addChild(box("icon", 0, 0, 40, 40));
  // The icon ends at 40. Let go at 46 the finger still means it; at 98 it doesn't, though it is
  // still over the cell.
  for (const way of [8, 60]) {
    icon.on("click", icon, () => pressed.push(way));
    pointer.down(38, 20);
    pointer.up(38 + way, 20);
    icon.offAll(icon);
  }
  expect(pressed).toEqual([8]);
});

test("what comes in a button's place isn't pressed by a finger that still meant the button", () => {
  const clock = vi.spyOn(performance, "now").mockReturnValue(10_000);
  const pointer = new Pointer(stage);
  const closed: string[] = [];
  for (const name of ["page", "window"]) {
    const view = stage.addChild(box(name, 0, 0, 700, 700));
    const close = view.addChild(new Button());
    close.pos(600, 0).size(90, 90);
    close.on("click", close, () => {
      closed.push(name);
      view.removeSelf();
    });
  }
  // 70 pixels apart, yet both within the place of the close button, so the second tap still
  // belongs to the window that has just gone.
  for (const x of [610, 680]) pointer.tap(x, 40);
  expect(closed).toEqual(["window"]);
  clock.mockReturnValue(10_500);
  pointer.tap(680, 40);
  expect(closed).toEqual(["window", "page"]);
  clock.mockRestore();
});

// Each step is a time in ms after the start and what happens then. "down", "up" and "drag" belong
// to the first finger, "other" is a whole tap of the second one elsewhere.
test.each([
  [
    "after the first one is up: two quick thumbs",
    [
      [0, "down"],
      [60, "up"],
      [90, "other"],
    ],
    ["first", "other"],
  ],
  [
    "while the first one rests",
    [
      [0, "down"],
      [900, "other"],
    ],
    ["other"],
  ],
  [
    "during the tap of the first one",
    [
      [0, "down"],
      [60, "other"],
      [90, "up"],
    ],
    ["first"],
  ],
  [
    "while the first one drags",
    [
      [0, "down"],
      [10, "drag"],
      [900, "other"],
      [950, "up"],
    ],
    [],
  ],
] as const)("another finger taps %s", (_name, steps, expected) => {
  const clock = vi.spyOn(performance, "now");
  const pointer = new Pointer(stage);
  const pressed: string[] = [];
  for (const [name, x] of [
    ["first", 0],
    ["other", 300],
  ] as const) {
    const control = stage.addChild(box(name, x, 0, 100, 100));
    control.on("click", control, () => pressed.push(name));
  }
  for (const [time, step] of steps) {
    clock.mockReturnValue(10_000 + time);
    if (step === "other") pointer.tapBeside(350, 50);
    else if (step === "drag") pointer.cancelClick();
    else pointer[step](50, 50);
  }
  expect(pressed).toEqual(expected);
  clock.mockRestore();
});

test("a hammering finger means the first button, and goes on with those that look like it", () => {
  const clock = vi.spyOn(performance, "now");
  const pointer = new Pointer(stage);
  /** How often the button that comes after the first is pressed by ten taps. */
  const hammer = (first: string, second: string, pause: number): number => {
    // Both buttons get the same place and size, so the second comes up right under the finger.
    const [before, after] = [first, second].map(label => {
      const button = new Button();
      button.label = label;
      return button.size(100, 100);
    });
    let presses = 0;
    before.on("click", before, () => {
      before.removeSelf();
      stage.addChild(after);
    });
    after.on("click", after, () => (presses += 1));
    stage.addChild(before);
    // Starts 5 seconds after the last tap of the run before, so that one run doesn't count as
    // haste in the next.
    const start = performance.now() + 5000;
    for (let tap = 0; tap < 10; tap++) {
      clock.mockReturnValue(start + tap * pause);
      pointer.tap(50, 50);
    }
    after.removeSelf();
    return presses;
  };
  clock.mockReturnValue(0);
  const row = new Button();
  row.label = "购买";
  stage.addChild(row.size(100, 100));
  const bought: unknown[] = [];
  // Label and place stay, but each purchase changes the meaning. Nine more taps, 150 ms apart,
  // must therefore buy nothing.
  row.on("click", row, () => {
    bought.push(row.meaning);
    row.meaning = bought.length;
  });
  for (let tap = 0; tap < 10; tap++) {
    clock.mockReturnValue(1000 + tap * 150);
    pointer.tap(50, 50);
  }
  expect(bought).toEqual([undefined]);
  row.removeSelf();
  // The first of ten taps goes to the first button, which leaves nine. With another label and 150
  // ms between taps none counts; with the same label the taps from 450 ms on do, which makes 7;
  // with pauses of 500 ms all 9 do.
  expect([hammer("卸下", "穿戴", 150), hammer("跳过", "跳过", 150), hammer("卸下", "穿戴", 500)]).toEqual([0, 7, 9]);
  clock.mockRestore();
});

// "child" means that the front container still lets its child be hit, "back" that it is skipped
// with all inside. Grey or fully transparent is only a look; `disabled` also shuts out the
// pointer.
test.each([
  ["mouseEnabled off", (node: Container) => (node.mouseEnabled = false), "back"],
  ["mouseThrough", (node: Container) => (node.mouseThrough = true), "child"],
  ["disabled", (node: Container) => (node.disabled = true), "back"],
  ["gray only", (node: Container) => (node.gray = true), "child"],
  ["hidden", (node: Container) => (node.visible = false), "back"],
  ["transparent", (node: Container) => (node.alpha = 0), "child"],
  ["clipped away", (node: Container) => (node.clip = { x: 0, y: 0, width: 5, height: 5 }), "back"],
])("pointer through a container with %s", (_name, change, expected) => {
  const back = stage.addChild(box("back", 0, 0, 100, 100));
  const front = stage.addChild(box("front", 0, 0, 100, 100));
  const child = front.addChild(box("child", 10, 10, 20, 20));
  for (const node of [back, front, child]) node.takesMouse = true;
  change(front);
  // The point lies inside all three, and outside the 5 by 5 clip. Children are tried from the last
  // to the first, so the front one has its turn before the back one.
  expect(stage.hitTest(15, 15).name).toBe(expected);
});
