import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { Container } from "#engine/Container";

/** An effect that comes with one motion and stays with another, in the place of the one before. */
export class LastingEffect {
  private _effect?: SkeletonEffect;

  play(container: Container, id: string, coming: string, staying: string): void {
    this.clear();
    this._effect = ResGetTools.playSkEffect(container, id, coming);
    this._effect?.once("removed", this, () => {
      this._effect = ResGetTools.playSkEffect(container, id, staying, true);
    });
  }

  clear(): void {
    this._effect?.offAll();
    this._effect?.dispose();
    this._effect = undefined;
  }
}
