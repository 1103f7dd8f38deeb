import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SimAPI } from "#client/simAPI/SimAPI";
import type { Button } from "#engine/controls/Button";
import { storage } from "#engine/host/storage";
import type { Picture } from "#engine/Picture";

/** By index. Nobody chooses the last one. */
const scales = [1, 2, 4];
const pictures = [
  getFullResUrl("uiAtlasClip", "zhandou", "2times.png"),
  getFullResUrl("uiAtlasClip", "zhandou", "4times.png"),
];

/** How fast battles run. All of them, the hunt and every figure share one clock. */
export class BattleSpeed {
  private _index = 0;
  private _controls?: { btnPause: Button; imgSpeed: Picture };

  /** The present speed. */
  get index(): number {
    return this._index;
  }

  /** The speed that the player has chosen for battles; it outlives the program. */
  get chosen(): number {
    return storage.get(this.key) === "1" ? 1 : 0;
  }

  private get key(): string {
    return `${LoginInfo.loginOnlyID}combatSpeed`;
  }

  /** Shows it on these from now on. */
  bind(controls: { btnPause: Button; imgSpeed: Picture }): void {
    this._controls = controls;
    this.run(this._index);
  }

  /** Lets time run at a speed, also when it was standing still. */
  run(index: number): void {
    this._index = index;
    SimAPI.combatTimer.scale = scales[index];
    if (!this._controls) return;
    this._controls.btnPause.label = "暂停";
    this._controls.imgSpeed.skin = pictures[index];
  }

  toggle(): void {
    const index = 1 - this._index;
    storage.set(this.key, index);
    this.run(index);
  }

  togglePause(): void {
    if (!SimAPI.combatTimer.scale) return this.run(this._index);
    SimAPI.combatTimer.scale = 0;
    if (this._controls) this._controls.btnPause.label = "恢复";
  }
}
