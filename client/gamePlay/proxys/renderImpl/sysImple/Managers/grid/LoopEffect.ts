import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Container } from "#engine/Container";

/** An effect that plays on a cell without end, and changes with what the cell shows. */
export class LoopEffect {
  private _effect?: SkeletonEffect;

  constructor(private readonly _cell: Container) {}

  /** Plays an effect; none for 0 and an empty id. */
  play(id: string | number): void {
    if (!StrTools.validResID(id)) {
      this._effect?.dispose();
      this._effect = undefined;
    } else if (this._effect) this._effect.resID = id;
    else this._effect = ResGetTools.playSkEffect(this._cell, id, "texiao", true);
  }
}
