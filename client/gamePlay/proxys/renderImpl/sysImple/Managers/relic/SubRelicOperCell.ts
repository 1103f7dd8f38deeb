/*
 * Shows an offer by the skill that the relic has once fused, in short form with the refining bonus
 * spelled out.
 */
import type { RelicOffer } from "./choices";
import { RelicOperCell } from "./RelicOperCell";
import { RelicTips } from "./RelicTips";
import { skillText } from "./skillText";

/** A relic that the player can fuse into another. */
export class SubRelicOperCell extends RelicOperCell {
  protected override getSkill(offer: RelicOffer): string {
    return skillText(offer, true, 1, true);
  }

  protected override onTipClick(offer: RelicOffer): void {
    RelicTips.getMe().open({ ...offer, sub: true });
  }
}
