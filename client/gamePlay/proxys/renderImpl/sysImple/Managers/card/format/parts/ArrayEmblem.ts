import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { Picture } from "#engine/Picture";
import { CardCamp } from "../../type/CardCamp";

const GLOW = "1131";

/** The sign of a line-up's formation array. It glows while there is one. */
export class ArrayEmblem {
  private _glow?: SkeletonEffect;

  constructor(protected readonly _picture: Picture) {}

  /** @param array 0 for none */
  show(array: number): void {
    this._picture.skin = CardCamp.getZhenfaRes(array);
    if (array) this._glow ??= ResGetTools.playSkEffect(this._picture, GLOW, "texiao", true);
    else {
      this._glow?.destroy();
      this._glow = undefined;
    }
  }
}
