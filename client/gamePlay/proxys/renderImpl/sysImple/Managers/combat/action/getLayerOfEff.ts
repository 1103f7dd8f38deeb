import type { Container } from "#engine/Container";
import { LayerType } from "../LayerType";

/** The layers of a screen on which skills are seen. */
export interface EffectLayers {
  boxLowEffLayer: Container;
  boxHighEffLayer: Container;
  imgFuryMask?: Container;
}

/** Where an effect goes; nothing when its place is behind the fighter's figure. */
export function getLayerOfEff(
  view: EffectLayers | undefined,
  fighter: Container,
  layer: number,
): Container | undefined {
  switch (layer) {
    case LayerType.UNDER_MODEL:
      return view?.boxLowEffLayer;
    case LayerType.ON_MODEL_HEAD:
      return fighter;
    case LayerType.ABOVE_ALL:
      return view?.boxHighEffLayer;
    case LayerType.FURY_MASK:
      return view?.imgFuryMask;
    default:
      return undefined;
  }
}
