import { patience } from "../socket/turns";
import { appointment } from "./appointments";
import { seconds } from "./clock";
import type { World } from "./World";

export interface Series {
  begin(world: World): void;
  /** Does at once what is left, as when something else is due that builds on it. */
  finish(world: World): void;
}

/**
 * Declares what would take too long in one go, such as the matches of a round: `next` does one of them, and says whether there
 * was one. Answers come in between, and a server that has ended in the middle goes on with the rest.
 *
 * ```ts
 * const fights = series("championshipFights", world => fightNext(world));
 * fights.begin(world);
 * ```
 */
export function series(name: string, next: (world: World) => boolean): Series {
  const rest = appointment(name, begin);
  function begin(world: World): void {
    for (const end = performance.now() + patience; next(world); )
      if (performance.now() > end) return rest.set(world, seconds(), {});
  }
  return {
    begin,
    finish(world) {
      while (next(world));
    },
  };
}
