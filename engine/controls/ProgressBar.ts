import { Picture } from "../Picture";
import { parseSlice } from "../slice";

/** The picture that goes with a skin: "bar.png" has "bar$bar.png" for its filling. */
export const partSkin = (skin: string, part: string): string => skin.replace(".png", `$${part}.png`);

/** A bar that is filled by a share from 0 to 1. */
export class ProgressBar extends Picture {
  protected readonly fill = new Picture();
  private _value = 0;
  private _grid?: string;

  get value() {
    return this._value;
  }
  set value(value: number) {
    const share = Math.max(0, Math.min(1, value || 0));
    if (share === this._value) return;
    this._value = share;
    this.changeValue();
  }

  /** Shows the value; called when it or the bar's size and look are others. */
  protected changeValue(): void {
    const { fill, _value: value } = this;
    const { left = 0, right = 0 } = parseSlice(this._grid) ?? {};
    const width = left + right + (this.width - left - right) * value;
    fill.size(width, this.height);
    fill.visible = width > left + right;
  }

  protected override skinChanged(): void {
    super.skinChanged();
    if (!this.fill.parent) this.addChildAt(this.fill, 0);
    this.fill.skin = partSkin(this.skin, "bar");
    this.changeValue();
  }

  get sizeGrid(): string | undefined {
    return this._grid;
  }
  override set sizeGrid(value: string | undefined) {
    this._grid = value;
    super.sizeGrid = value;
    this.fill.sizeGrid = value;
    this.changeValue();
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.changeValue();
  }
}
