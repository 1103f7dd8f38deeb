/*
 * Checks battle tweens frame by frame on a clock that the test drives itself. `now` is shared and
 * only grows, and `pass` moves it on in steps of 10 ms.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SimAPI } from "#client/simAPI/SimAPI";
import { runFrame } from "#engine/frame";
import { Tween } from "#engine/Tween";
import { CombatTween } from "./CombatTween";

const battle = SimAPI.combatTimer;
let now = 0;

function pass(ms: number): void {
  for (const end = now + ms; now < end; ) runFrame((now += 10));
}

beforeEach(() => {
  pass(10);
  // The first test leaves the speed at 4.
  battle.scale = 1;
});

test("speed and pause of the battle hold for the wait and for the way", () => {
  const walker = { x: 0 };
  const arrived = vi.fn();
  battle.scale = 2;
  CombatTween.to(walker, { x: 100 }, 200, { delay: 300, done: arrived });
  // 140 ms at double speed are 280, still short of the wait of 300.
  pass(140);
  expect(walker.x).toBe(0);
  battle.scale = 0;
  pass(1000);
  expect(walker.x).toBe(0);
  battle.scale = 2;
  // Of these 120 ms, 20 end the wait and 100 are half of the way.
  pass(60);
  expect(walker.x).toBeCloseTo(50);
  battle.scale = 0;
  pass(1000);
  expect(walker.x).toBeCloseTo(50);
  battle.scale = 4;
  // 120 ms at fourfold speed cover the 100 that are left.
  pass(30);
  expect([walker.x, arrived.mock.calls.length]).toEqual([100, 1]);
});

test("a thing moves by several tweens, which end together and without a word", () => {
  const number = { y: 0, scale: 1, alpha: 1 };
  const told = vi.fn();
  CombatTween.to(number, { y: 100 }, 100, { done: told });
  CombatTween.from(number, { scale: 2 }, 100, { done: told });
  Tween.to(number, { alpha: 0 }, 100, { replace: false });
  pass(50);
  expect([number.y, number.scale]).toEqual([50, 1.5]);
  CombatTween.clearAll(number);
  pass(100);
  // `clearAll` ends only tweens on the battle's clock, so alpha, moved by a plain `Tween`, still
  // gets to 0.
  expect([number, told.mock.calls.length]).toEqual([{ y: 50, scale: 1.5, alpha: 0 }, 0]);
  expect(() => CombatTween.to(undefined as never, {}, 100)).toThrow("Tween:target is null");
});
