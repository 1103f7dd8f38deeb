/*
 * Shows a word on a picture plate that is reused through a pool: getIns takes one or makes it,
 * setWord fits the plate to the text, and recover takes it off its parent and puts it back.
 */
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { Box } from "#engine/controls/Box";
import { Picture } from "#engine/Picture";
import { Pool } from "#engine/Pool";
import { Label } from "#engine/text/Label";

const POOL = "ToggleWord";
const MARGIN = 40;

/** A word on a small plate, to be placed over a fighter. */
export class ToggleWord extends Box {
  protected readonly _bg = this.addChild(new Picture());
  protected readonly _label = this._bg.addChild(new Label());

  constructor() {
    super();
    this.anchorX = this.anchorY = 0.5;
    this.mouseEnabled = false;
    this._bg.skin = getFullResUrl("uiACBase", "xtpzdi.png");
    this._label.x = MARGIN;
  }

  static getIns(): ToggleWord {
    return Pool.take<ToggleWord>(POOL) ?? new ToggleWord();
  }

  setWord(text: string, color = "#ffffff"): void {
    this._label.text = text;
    this._label.color = color;
    // The label begins MARGIN from the left, so a text 100 wide gets a plate of 180, with 40 on
    // both sides.
    this._bg.width = this._label.textWidth + 2 * MARGIN;
  }

  recover(): void {
    Pool.put(POOL, this.removeSelf());
  }
}
