import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Container } from "#engine/Container";
import type { Slider } from "#engine/controls/Slider";
import type { TextInput } from "#engine/text/TextInput";

/** The parts of a screen that ask for a count. */
interface Parts {
  slider: Slider;
  less: Container;
  more: Container;
  /** The buttons that go to the ends at once. */
  least?: Container;
  most?: Container;
  /** Shows "5/25", and takes a number that is typed. */
  field?: TextInput;
}

/** Lets the player say how many: by slider and buttons, and where there is a field for it by typing. */
export class CountChooser {
  /** What the button for the most chooses. */
  private _most = 0;

  /** @param _changed called with every count that is chosen, also the first one */
  constructor(
    private readonly _parts: Parts,
    private readonly _changed: (count: number) => void = () => {},
  ) {
    const { slider, less, more, least, most, field } = _parts;
    slider.changeHandler = () => this.show();
    less.on("click", this, () => this.choose(this.count - 1));
    more.on("click", this, () => this.choose(this.count + 1));
    least?.on("click", this, () => this.choose(slider.min));
    most?.on("click", this, () => this.choose(this._most));
    if (!field) return;
    // phones show digits
    field.type = "number";
    field.on("focus", this, this.beginTyping).on("input", this, this.typed).on("blur", this, this.show);
  }

  /**
   * Offers the numbers from one to another, and begins with `count`. Where they are the same, there is nothing to choose.
   * Who can pay for fewer than there are says so with `affordable`.
   */
  offer(min: number, max: number, count = max, affordable = max): void {
    const { slider, less, more, least, most } = this._parts;
    this._most = Math.max(min, affordable);
    slider.max = max;
    slider.min = min;
    this.choose(count);
    for (const control of [slider, less, more, least, most]) if (control) control.disabled = min === max;
    this.show();
  }

  get count(): number {
    return this._parts.slider.value;
  }

  /** Takes the offered number that is nearest. */
  choose(count: number): void {
    this._parts.slider.value = count;
  }

  /** While the player types, the field is his. */
  private show(): void {
    const { field, slider } = this._parts;
    if (field && !field.focus) field.text = [slider.value, slider.max].map(StrTools.getCurrencyStr).join("/");
    this._changed(slider.value);
  }

  /** Typed digits are the whole number; until then the count stays. */
  private beginTyping(): void {
    const field = this._parts.field!;
    field.prompt = String(this.count);
    field.text = "";
  }

  private typed(): void {
    this.choose(Number.parseInt(this._parts.field!.text, 10) || 0);
  }
}
