import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { Container } from "#engine/Container";
import type { Tier } from "./KRLevTpl";

/** The emblem of a tier, and what shines before it. Those of another tier take their places. */
export class Emblem {
  private readonly _layers: { id?: string; effect?: SkeletonEffect }[] = [{}, {}];

  show(box: Container, tier?: Tier): void {
    [tier?.bgEff, tier?.fgEff].forEach((id, index) => {
      const layer = this._layers[index];
      if (layer.id === id) return;
      layer.effect?.dispose();
      layer.id = id;
      layer.effect = ResGetTools.playSkEffect(box, id, "texiao", true);
      if (layer.effect) box.setChildIndex(layer.effect, index && box.children.length - 1);
    });
  }
}
