import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";

/** How a chapter's chest rests; it sinks a little, jumps, and comes down again. */
const REST = { y: 91, height: 90 };
const steps = [{ height: 92 }, { y: 101, height: 100 }, REST];
const STEP = 200;
const PAUSE = 1000;

/** Lets the chest of a chapter hop again and again while it waits to be opened. */
export function hopWhile(waits: boolean, chest: Container): void {
  timer.clear(chest, hop);
  Tween.clearAll(chest);
  Object.assign(chest, REST);
  if (waits) timer.loop(PAUSE, chest, hop);
}

function hop(this: Container): void {
  if (!this.onStage) return;
  for (const [index, place] of steps.entries())
    Tween.to<Container>(this, place, STEP, { delay: STEP * index, replace: false });
}
