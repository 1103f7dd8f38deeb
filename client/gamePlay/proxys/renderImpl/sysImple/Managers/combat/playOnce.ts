import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { Container } from "#engine/Container";

/**
 * Plays an effect once on something that stands on a battlefield. While nobody sees the battle there is none: it would only
 * begin, with all others, when the player comes back.
 */
export function playOnce(on: Container, id: string | undefined, mirrored = false): SkeletonEffect | undefined {
  const effect = on.onStage ? ResGetTools.playSkEffect(on, id) : undefined;
  if (effect && mirrored) effect.scaleX = -1;
  return effect;
}
