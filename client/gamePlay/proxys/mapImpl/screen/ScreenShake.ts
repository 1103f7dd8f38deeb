import { SimAPI, type TimeHandle } from "#client/simAPI/SimAPI";
import type { Container } from "#engine/Container";

/** How the map shakes; all that is left out has a usual value. */
export interface ShakeArgs {
  /** 0 sideways, 1 up and down, 2 both in turn. Only the last keeps its strength. */
  mode?: number;
  times?: number;
  offsetX?: number;
  offsetY?: number;
  /** Milliseconds between two steps. */
  speed?: number;
}

const BOTH = 2;

/** Shakes a container: of every four steps it rests for two and stands aside for two. */
export class ScreenShake {
  private _interval?: TimeHandle;
  private _step = 0;

  constructor(private readonly _target: Container) {}

  shake({ mode = 1, times = 2, offsetX = 20, offsetY = 20, speed = 32 }: ShakeArgs = {}): void {
    this.stopShake();
    const offsets = [offsetX, offsetY];
    const place = [0, 0];
    const last = 4 * times + 1;
    this._interval = SimAPI.setInterval(() => {
      const step = this._step++;
      const axis = mode === BOTH ? (step + 1) % 2 : mode;
      const aside = step % 4 >= 2;
      place[axis] = aside ? offsets[mode === BOTH ? step % 2 : axis] : 0;
      if (aside && mode !== BOTH) offsets[axis] /= 2;
      if (step >= last) this.stopShake();
      this._target.pos(place[0], place[1]);
    }, speed);
  }

  stopShake(): void {
    SimAPI.clearInterval(this._interval);
    this._interval = undefined;
    this._step = 0;
    this._target.pos(0, 0);
  }
}
