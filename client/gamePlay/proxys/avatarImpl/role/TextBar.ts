/*
 * Shows a line of text centred on its own x, with a label borrowed from a pool that all bars share
 * and handed back in `destroy`.
 */
import { Sprite } from "#client/simAPI/Sprite";
import { Pool } from "#engine/Pool";
import { Label } from "#engine/text/Label";

const POOL = "TextBar";

function makeLabel(): Label {
  const label = new Label();
  label.fontSize = 14;
  label.stroke = 2;
  label.color = "#fefffe";
  return label;
}

/** A short text in the middle above a role. */
export class TextBar extends Sprite {
  readonly text = this.addChild(Pool.take<Label>(POOL) ?? makeLabel());

  changeText(text: string): void {
    this.text.text = text;
    // Must follow each new text: 40 pixels of text put the pivot at 20.
    this.pivotX = this.text.textWidth / 2;
  }

  changeColor(color: string): void {
    this.text.color = color;
  }

  override destroy(): void {
    // A second call would pool the same label twice.
    if (this.destroyed) return;
    Pool.put(POOL, this.text.removeSelf());
    super.destroy();
  }
}
