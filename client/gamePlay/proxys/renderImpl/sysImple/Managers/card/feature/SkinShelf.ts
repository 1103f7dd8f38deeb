import type { Container } from "#engine/Container";
import { stage } from "#engine/Stage";
import { Tween } from "#engine/Tween";
import type { yingxiongpifuUI } from "#ui/yingxiongpifuUI";
import type { LookEntry } from "./skinEntries";

const CELL = 170;
const TIME = 300;
const scales = { chosen: 1, other: 0.9 };
/** A finger that has gone so far wants the next one. */
const SWIPE = 30;

/** A hero's looks side by side. The chosen one stands in the middle; arrows, taps and swipes lead to its neighbours. */
export class SkinShelf {
  private _pressedAt = 0;

  constructor(
    private readonly _ui: yingxiongpifuUI,
    chosen: () => void,
  ) {
    const { listSkins, pSkin } = _ui;
    listSkins.selectEnable = true;
    listSkins.selectHandler = index => {
      if (index < 0) return;
      this.showChosen(TIME);
      chosen();
    };
    pSkin.on("mousedown", this, this.press);
  }

  get entries(): readonly LookEntry[] {
    return this._ui.listSkins.array as LookEntry[];
  }

  get chosen(): LookEntry | undefined {
    return this.entries[this._ui.listSkins.selectedIndex];
  }

  /** Shows these looks; the same place stays chosen, unless the wearer has changed. */
  fill(looks: readonly LookEntry[], isNew: boolean): void {
    const { listSkins } = this._ui;
    const used = Math.max(
      0,
      looks.findIndex(({ used }) => used),
    );
    const index = isNew ? used : Math.min(listSkins.selectedIndex, looks.length - 1);
    listSkins.width = looks.length * (CELL + listSkins.spaceX) - listSkins.spaceX;
    listSkins.array = [...looks];
    if (index !== listSkins.selectedIndex) listSkins.selectedIndex = index;
    this.showChosen(0);
  }

  /** Goes to a neighbour, as far as there is one. */
  step(by: number): void {
    const { listSkins } = this._ui;
    const index = listSkins.selectedIndex + by;
    if (this.entries[index]) listSkins.selectedIndex = index;
  }

  private press(): void {
    this._pressedAt = stage.mouseX;
    stage.off("mouseup", this, this.letGo);
    stage.once("mouseup", this, this.letGo);
  }

  private letGo(): void {
    const way = stage.mouseX - this._pressedAt;
    if (Math.abs(way) > SWIPE) this.step(way < 0 ? 1 : -1);
  }

  private showChosen(time: number): void {
    const { listSkins, pSkin, btnPrev, btnNext } = this._ui;
    const index = listSkins.selectedIndex;
    btnPrev.visible = index > 0;
    btnNext.visible = index < this.entries.length - 1;
    const x = (pSkin.width - CELL) / 2 - index * (CELL + listSkins.spaceX);
    if (time) Tween.to(listSkins, { x }, time);
    else listSkins.x = x;
    for (const [place, cell] of (listSkins.cells as readonly Container[]).entries()) {
      const scale = place === index ? scales.chosen : scales.other;
      if (time) Tween.to(cell, { scaleX: scale, scaleY: scale }, time);
      else cell.scale(scale);
    }
  }
}
