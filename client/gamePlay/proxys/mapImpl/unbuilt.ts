import type { Container } from "#engine/Container";

declare module "#client/game/acg/render/managers" {
  interface Managers {
    /** Plays scenes on the map. */
    plotManager?: { plotMode: boolean };
  }
}

/** What the map calls of classes that are not built yet. When one lands, its line goes and its callers import it. */
export const unbuilt: {
  EffectManager?: { getEffect(id: number, motion: string, loop: boolean): Container & { dispose(): void } };
  /** With the creature that the view follows during a scene. */
  PlotAction?: { focusActorID: number };
} = {};
