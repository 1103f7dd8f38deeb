/*
 * Shows a total that climbs to its new amount: `countTo` tweens this object's own `value`, and the
 * setter writes every step to the label.
 */
import type { BmpFontLabel } from "#client/customUI/BmpFontLabel";
import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import type { Container } from "#engine/Container";
import { CombatTween } from "../CombatTween";

const COUNT = 200;
const SHAKE = 6;

/** Counts up what the present skill of a side has done. */
export class DamageCounter {
  private _value = 0;

  constructor(
    private readonly _box: Container,
    private readonly _label: BmpFontLabel,
  ) {}

  get value(): number {
    return this._value;
  }
  set value(value: number) {
    // The fraction is kept and just the label is rounded down: 99.7 reads 99.
    this._value = value;
    this._label.text = Math.floor(value);
  }

  countTo(total: number): void {
    CombatTween.clearAll(this);
    CombatTween.to<DamageCounter>(this, { value: total }, COUNT);
    YYTween.shake(this._label, 0, SHAKE, COUNT, true);
    this._box.visible = true;
  }

  clear(): void {
    // A tween still running would write its steps over the 0 set below.
    CombatTween.clearAll(this);
    YYTween.stopShake(this._label);
    this._box.visible = false;
    this.value = 0;
  }
}
