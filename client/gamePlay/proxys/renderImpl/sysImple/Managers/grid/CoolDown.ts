import { BmpTools } from "#client/game/acg/render/sysTools/utils/BmpTools";
import { Drawing } from "#engine/Drawing";
import { timer } from "#engine/Timer";

const SHADE = "#88000000";
const UP = 270;

/** A running cooldown: its start in device milliseconds, and its length. */
export interface Pause {
  lastCDTime?: number;
  dwRestCDTime?: number;
}

/** Darkens a cell while its item can't be used again; the shade goes round like the hand of a clock. */
export class CoolDown extends Drawing {
  private _start = 0;
  private _length = 0;

  static isRunning({ lastCDTime = 0, dwRestCDTime = 0 }: Pause): boolean {
    return lastCDTime + dwRestCDTime > Date.now();
  }

  run({ lastCDTime = 0, dwRestCDTime = 0 }: Pause): void {
    this._start = lastCDTime;
    this._length = dwRestCDTime;
    this.clip = true;
    this.follow();
  }

  protected override displayed(): void {
    this.follow();
  }

  protected override undisplayed(): void {
    timer.clear(this, this.turn);
  }

  private follow(): void {
    if (this.onStage) timer.frameLoop(1, this, this.turn);
  }

  private turn(): void {
    const left = 1 - (Date.now() - this._start) / this._length;
    if (left > 0) BmpTools.drawSector(this, this.width / 2, this.height / 2, this.width * 0.8, -360 * left, UP, SHADE);
    else this.end();
  }

  private end(): void {
    timer.clear(this, this.turn);
    this.draw([]);
  }
}
