/*
 * Drives a Drag through the shared pointer, stage and frame loop, and checks where the map ends
 * and which events it and its house tell. Swipes mix pointer moves with frames, so that the glide
 * has times to measure a speed from. The stage is emptied after each test, while the clock runs
 * on.
 */
import { afterEach, expect, test } from "vitest";
import { Container } from "../Container";
import { runFrame } from "../frame";
import { pointer } from "../Pointer";
import { stage } from "../Stage";
import { Drag, type DragOptions } from "./Drag";

let time = 0;
const frames = (count = 1) => {
  for (let i = 0; i < count; i++) runFrame((time += 16));
};

/** A map with a house on it, and what they tell. */
function makeMap(options: DragOptions) {
  const told: string[] = [];
  const map = stage.addChild(new Container().size(2000, 400));
  const house = map.addChild(new Container().pos(100, 100).size(100, 100));
  house.on("click", house, () => told.push("house"));
  const drag = new Drag(map, options);
  map.on("mousedown", drag, drag.start);
  // A run of equal events is kept as one entry, so told shows their order and not the number of
  // steps.
  for (const type of ["dragmove", "dragend"]) map.on(type, map, () => told.at(-1) !== type && told.push(type));
  return { map, told, drag };
}

function swipe(distance: number): void {
  pointer.down(150, 150);
  for (let step = 1; step <= 5; step++) {
    frames();
    pointer.move(150 + (distance * step) / 5, 150 + step);
  }
  pointer.up(150 + distance, 155);
}

afterEach(() => {
  stage.removeChildren();
  // the next finger has seen what lies there
  pointer.down(0, 0);
  pointer.cancel();
});

test("a container follows the finger within its area and ends where it is let go", () => {
  // The area's height of 0 holds y still, though a swipe drifts 5 pixels down.
  const { map, told } = makeMap({ area: { x: -1000, y: 0, width: 1000, height: 0 } });
  swipe(-50);
  expect([map.x, map.y]).toEqual([-50, 0]);
  frames(5);
  expect([map.x, told]).toEqual([-50, ["dragmove", "dragend", "house"]]);
  swipe(900);
  expect(map.x).toBe(0);
});

test("a piece that is to catch up lies where the finger has let it go, however quick that was", () => {
  // Without catchesUp, the way that the finger went before the drag began would be missing from
  // the 200.
  const { map } = makeMap({ alone: true, catchesUp: true });
  swipe(200);
  frames(5);
  expect([map.x, map.y]).toEqual([200, 5]);
});

test("a map that drags alone lets no house be clicked, but takes a trembling tap for a tap", () => {
  const { map, told } = makeMap({ area: { x: -1000, y: 0, width: 1000, height: 0 }, alone: true, inertia: true });
  swipe(-9);
  expect([map.x, told]).toEqual([0, ["house"]]);
  told.length = 0;
  swipe(-60);
  const dropped = map.x;
  expect(told).toEqual(["dragmove"]);
  frames(500);
  expect(map.x).toBeLessThan(dropped - 50);
  expect(told).toEqual(["dragmove", "dragend"]);
  // 60 pixels in five frames of 16 ms make 0.75 a millisecond. Five frames of friction leave about
  // 0.64, above aimable, so the first tap only stops the map.
  swipe(60);
  frames(5);
  told.length = 0;
  const { x, y } = map.children[0].localToGlobal({ x: 50, y: 50 });
  pointer.tap(x, y);
  const stopped = map.x;
  frames(5);
  expect([told, map.x], "a tap that stops it").toEqual([["dragend"], stopped]);
  pointer.tap(x, y);
  expect(told).toEqual(["dragend", "house"]);
  told.length = 0;
  swipe(-60);
  // After 800 ms about 0.15 pixels a millisecond are left: still moving, but below aimable, so the
  // tap reaches the house.
  frames(50);
  const slow = map.x;
  frames();
  expect(map.x).toBeLessThan(slow);
  const house = map.children[0].localToGlobal({ x: 50, y: 50 });
  pointer.tap(house.x, house.y);
  expect(told, "a tap on a house while the map comes to rest").toEqual(["dragmove", "house"]);
});

test("a drag that a press of its own begins later takes the finger, and can be stopped before it is lifted", () => {
  const { map, drag } = makeMap({});
  map.off("mousedown");
  // No finger is down yet, so this start has no effect and the move after it leaves the map at 0.
  drag.start();
  pointer.move(300, 300);
  expect(map.x).toBe(0);
  pointer.down(150, 150);
  drag.start();
  pointer.move(160, 170);
  drag.stop();
  pointer.move(300, 300);
  pointer.up(300, 300);
  expect([map.x, map.y]).toEqual([10, 20]);
});
