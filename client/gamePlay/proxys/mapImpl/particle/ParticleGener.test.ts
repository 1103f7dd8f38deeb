/*
 * Runs emitters and particles on a hand-driven clock and checks where particles begin, how they
 * move and fade, and when they are used again. Emitters and particles sit in static lists that
 * outlive a test, so each test gets a fresh container and an empty idle list, and afterwards its
 * emitters are stopped and their particles run out. Time moves only through `pass`, except for the
 * wait of a suspended emitter.
 */
import { createCanvas } from "@napi-rs/canvas";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Container } from "#engine/Container";
import { runFrame } from "#engine/frame";
import { Picture } from "#engine/Picture";
import { Page, Texture } from "#engine/Texture";
import { timer } from "#engine/Timer";
import { Particle } from "./Particle";
import { ParticleEmitType } from "./ParticleEmitType";
import { ParticleGener } from "./ParticleGener";

let sky: Container;
const geners: ParticleGener[] = [];
let clock = 0;
runFrame(clock);

/** An emitter of one particle at a time, which flies to the right. */
function makeGener(settings: Partial<ParticleGener> = {}): ParticleGener {
  const gener = new ParticleGener(sky);
  const plain = { emitNum: 1, emitSpeed: { x: 0.1, y: 0.1 }, emitAngle: { x: 0, y: 0 }, g: 0 };
  // With so long an interval only the batch of `start` comes, unless a test sets a shorter one.
  const times = { emitInterv: { x: 1e6, y: 1e6 }, liveDura: { x: 1000, y: 1000 }, dieDura: { x: 500, y: 500 } };
  geners.push(Object.assign(gener, plain, times, { resGenMethod: () => new Container() }, settings));
  return gener;
}

/** Lets time pass in beats, as the map's leader does. */
function pass(ms: number): void {
  for (let left = ms; left > 0; left -= 50) {
    // The frame comes first, as the emitters and particles read the time it sets.
    runFrame((clock += 50));
    ParticleGener.updateInstances(timer.now);
    Particle.updateInstances(timer.now);
  }
}

const first = () => sky.children[0] as Particle;

beforeEach(() => {
  sky = new Container().size(100, 100);
  // a particle that was used before keeps its old picture and with it how it began
  (Reflect.get(Particle, "_idle") as Particle[]).length = 0;
});
afterEach(() => {
  for (const gener of geners.splice(0)) gener.stop();
  // Outlasts the longest life here, 9000 + 500, so that no particle stays in the static running
  // list.
  pass(10_000);
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test("particles fade in and out every time", () => {
  const seen: number[] = [];
  const gener = makeGener({
    liveChangeArgs: { alpha: 1 },
    dieChangeArgs: { alpha: 0, scaleX: 3 },
    resGenMethod(particle) {
      particle.alpha = 0;
      return new Container();
    },
    emitMethod: ({ alpha, scaleX }) => seen.push(alpha, scaleX),
  });
  for (let life = 0; life < 2; life++) {
    // A running emitter ignores `start`, so it must be stopped to emit a second time.
    gener.stop();
    gener.start();
    pass(500);
    expect(first().alpha).toBeCloseTo(0.5);
    pass(750);
    expect(first().alpha).toBeCloseTo(0.5, 0);
    pass(250);
  }
  // The picture is made only once, so in the second life the 0 and 1 come from the values restored
  // at the end of the first.
  expect(seen).toEqual([0, 1, 0, 1]);
});

test("a particle flies, falls twice as fast as its gravity says, stops to die, and is used again", () => {
  const died = vi.fn();
  makeGener({ g: 0.0005, dieMethod: died }).start();
  const particle = first();
  pass(1000);
  // Gravity counts twice, as 0.001: 0.5 * 0.001 * 1000² = 500 down, and 0.1 * 1000 = 100 across.
  expect([particle.x, particle.y, died.mock.calls.length]).toEqual([expect.closeTo(100), expect.closeTo(500), 1]);
  pass(450);
  expect([particle.x, sky.children.length], "it lies still while it dies").toEqual([expect.closeTo(100), 1]);
  pass(50);
  expect(sky.children.length).toBe(0);
  makeGener({ dieMoving: true }).start();
  expect(first()).toBe(particle);
  pass(1400);
  // It moves for all 1400 ms, the last 400 of them while dying.
  expect(particle.x).toBeCloseTo(140);
});

test("batches come in their time; a suspended emitter comes back by itself", () => {
  vi.useFakeTimers();
  const gener = makeGener({ emitNum: 3, emitInterv: { x: 200, y: 200 }, liveDura: { x: 9000, y: 9000 } });
  gener.start();
  gener.start();
  pass(400);
  // Three batches of 3, at 0, 200 and 400; the second `start` adds none.
  expect(sky.children.length).toBe(9);
  gener.suspend(1000);
  pass(400);
  expect(sky.children.length).toBe(9);
  vi.advanceTimersByTime(1000);
  expect(sky.children.length).toBe(12);
  vi.useRealTimers();
  gener.resGenMethod = undefined;
  pass(400);
  expect(sky.children.length).toBe(12);
});

test("particles begin at a point, in a rectangle, or where a picture isn't empty", () => {
  const ground = new Container();
  const world = new Container();
  world.addChildren(sky.pos(30, 0), ground.pos(0, 20));
  const gener = makeGener({ attachX: 5, attachY: 5, emitObj: ground });
  const places = () => ground.children.map(({ x, y }) => [x, y]);
  gener.start();
  // (5, 5) on the sky is (35, 5) in the world, and the ground lies 20 lower.
  expect(places()).toEqual([[35, -15]]);

  gener.stop();
  gener.emitType = ParticleEmitType.CUSTOM;
  gener.emitRect = { x: 10, y: 20, width: 4, height: 0 };
  vi.spyOn(Math, "random").mockReturnValue(0.99);
  gener.start();
  // Both ends count: 10 + floor(0.99 * 5) = 14, then 30 more for the sky; 20 + 0 is 0 on the
  // ground.
  expect(places()[1]).toEqual([44, 0]);
  // A fixed random number would try the same pixel each time.
  vi.restoreAllMocks();

  vi.stubGlobal("document", { createElement: () => createCanvas(1, 1) });
  const drawing = createCanvas(4, 3);
  const pen = drawing.getContext("2d");
  const picture = world.addChild(new Picture());
  picture.texture = new Texture("a", new Page("a", 4, 3, drawing));
  gener.emitType = ParticleEmitType.CUSTOM_VISIBLE;
  gener.emitArea = picture;
  const begin = () => {
    gener.stop();
    gener.start();
    return places().at(-1);
  };
  expect(begin(), "an empty picture: where the last one began").toEqual([44, 0]);
  pen.fillStyle = "#ff0000";
  pen.fillRect(2, 1, 1, 1);
  // Pixels are copied when the area is set, so the new drawing needs it set again.
  gener.emitArea = picture;
  expect(begin()).toEqual([2, -19]);
});

test("nothing goes on for a screen that is gone", () => {
  makeGener({ emitInterv: { x: 100, y: 100 } }).start();
  const particle = first();
  sky.destroy();
  pass(2000);
  sky = new Container();
  makeGener().start();
  // A destroyed particle never joins the idle list, so the new emitter gets another one.
  expect([sky.children.length, first() === particle]).toEqual([1, false]);
});
