/*
 * Keeps a list of texts and an index into it, and brings the label and the buttons in line with
 * both. Clicks go through the `selectedIndex` setter, which wraps or refuses the new index.
 * Changes ask the timer for `show`, so the children still have their old state right after a
 * setter returns.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { Box } from "#engine/controls/Box";
import { timer } from "#engine/Timer";
import type { Label } from "#engine/text/Label";

/** Steps through a list of texts with its children "btnPre" and "btnNext"; "labTxt" shows the chosen one. */
export class Flipper extends Box {
  private _selections: readonly string[] = [];
  private _selectedIndex = -1;
  private _isloop = true;

  constructor() {
    super();
    this.on("click", this, this.step);
  }

  override childrenMade(): void {
    this.showLater();
  }

  setSelections(texts: readonly string[]): void {
    this._selections = texts;
    this.showLater();
  }

  /** The chosen text; -1 for none. */
  get selectedIndex(): number {
    return this._selectedIndex;
  }
  set selectedIndex(value: number) {
    const count = this._selections.length;
    // With three texts and looping on, 3 becomes 0 and -1 becomes 2, so -1 clears the choice only
    // when looping is off.
    const index = this._isloop && count ? (value < 0 ? count - 1 : value >= count ? 0 : value) : value;
    // An empty list refuses 0 as well, since 0 >= 0.
    if (index === this._selectedIndex || index < -1 || index >= count) return;
    this._selectedIndex = index;
    this.showLater();
  }

  /** Whether the first text follows the last one. */
  get isloop(): boolean {
    return this._isloop;
  }
  set isloop(value: boolean) {
    this._isloop = value;
    this.showLater();
  }

  private step({ target }: ClickEvent): void {
    if (target.name === "btnPre") this.selectedIndex -= 1;
    else if (target.name === "btnNext") this.selectedIndex += 1;
  }

  private showLater(): void {
    timer.callLater(this, this.show);
  }

  private show(): void {
    const { _selections: texts, _selectedIndex: index, _isloop: loops } = this;
    const label = this.getChildByName<Label>("labTxt");
    // Index -1 finds no text, so the prompt stands in.
    if (label) label.text = texts[index] ?? "请选择";
    const disable = (button: Container | undefined, disabled: boolean): void => {
      if (button) button.disabled = disabled;
    };
    disable(this.getChildByName("btnPre"), !loops && index <= 0);
    // Without texts the end is -1, so a bar that doesn't loop disables both buttons.
    disable(this.getChildByName("btnNext"), !loops && index >= texts.length - 1);
  }
}
