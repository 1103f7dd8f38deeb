/*
 * Turns a gain of experience into stretches, one for each level reached, and hands them to the
 * timer a second apart. Each stretch sets the level and its maximum, then tweens the value setter,
 * which redraws text and bar on the way. The maximum is shared state, so it has to be set before
 * the value.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";

interface Controls {
  labLev: Label;
  labExp: Label;
  progExp: ProgressBar;
}

const STEP = 1000;

/** Lets a player's experience rise on a bar, a second for each level. */
export class ExperienceRise {
  private _value = 0;
  private _max = 1;

  constructor(private readonly _controls: Controls) {}

  get value(): number {
    return this._value;
  }
  set value(value: number) {
    this._value = value;
    this._controls.labExp.text = `${Math.floor(value)}/${this._max}`;
    this._controls.progExp.value = Math.min(1, value / this._max);
  }

  show(level: number, value: number, max: number): void {
    this.stop();
    this._max = max;
    this._controls.labLev.text = `Lv.${level}`;
    this.value = value;
  }

  /** From what the player had to what he has with the gain. */
  play(level: number, exp: number, gain: number): void {
    this.stop();
    let from = exp;
    let to = exp + gain;
    // With 2160 gained at level 1 from 0, and 100, 220, 480 and 840 needed, the stretches start
    // after 0 to 4 seconds and the fifth runs from 0 to 520.
    for (let step = 0; ; step++) {
      const needed = QueryTools.findTpl(level + step, "mydb_exp_tbl")?.lvlUpExp;
      // A level without a row, or with nothing needed, ends the rise; what is left of the gain
      // isn't shown.
      if (!needed) return;
      timer.once(step * STEP, this, this.rise, [level + step, needed, from, Math.min(to, needed)], false);
      // A gain that just fills a level ends on the full bar and doesn't turn to the next level.
      if (to <= needed) return;
      to -= needed;
      from = 0;
    }
  }

  private rise(level: number, max: number, from: number, to: number): void {
    this._max = max;
    this._controls.labLev.text = `Lv.${level}`;
    this.value = from;
    Tween.to<ExperienceRise>(this, { value: to }, STEP);
  }

  /**
   * Stretches still waiting and the one under way are both dropped; otherwise an old rise would
   * write over a new display.
   */
  stop(): void {
    timer.clearAll(this);
    Tween.clearAll(this);
  }
}
