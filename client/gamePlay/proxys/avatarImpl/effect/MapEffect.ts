import { EffectAnimation } from "../animation/EffectAnimation";

/** An effect that stands on the map. */
export class MapEffect extends EffectAnimation {
  /** @param place the map's row; it comes after the effect was made */
  override init(place?: { readonly effectId: string | number }): void {
    if (!place) return;
    this.changeSkin(String(place.effectId), "start");
    this.play(0, true);
  }
}
