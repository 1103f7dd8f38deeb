import { getPainter } from "./Painter";
import { stage } from "./Stage";
import { type Timer, timer } from "./Timer";

/** The clocks that run with the frames: the engine's, and those that the game adds. */
const clocks: Timer[] = [timer];

/** Lets a clock of the game run with the frames. */
export function addClock(clock: Timer): void {
  if (!clocks.includes(clock)) clocks.push(clock);
}

/** One frame: moves the clocks on, runs what waits for its end, and draws. */
export function runFrame(time: number): void {
  for (const clock of clocks) clock.update(time);
  for (const clock of clocks) clock.runLater();
  const painter = getPainter();
  if (painter && stage.view) painter.render(stage.view);
}
