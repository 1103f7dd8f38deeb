import type { Button } from "#engine/controls/Button";
import { timer } from "#engine/Timer";

/** So long a finger rests before a button repeats what it does, and how often it does then, in milliseconds. */
const [REST, PACE] = [500, 150];

/**
 * Lets a button go on while a finger stays on it.
 * @param act gives false when it can't go on
 */
export function repeatWhileHeld(button: Button, act: () => boolean): void {
  const turns = {};
  const stop = (): void => timer.clearAll(turns);
  const repeat = (): void => {
    if (!button.onStage || button.disabled || !act()) stop();
  };
  button.on("mousedown", turns, () => timer.once(REST, turns, () => timer.loop(PACE, turns, repeat)));
  for (const end of ["mouseup", "mouseout"]) button.on(end, turns, stop);
}
