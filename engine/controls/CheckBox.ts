import type { ClickEvent } from "../ClickEvent";
import { Button } from "./Button";

/** Between the mark and its words. */
const gap = 8;

/** A mark that a click sets and takes away, with words beside it. Event "change" when the player did so. */
export class CheckBox extends Button {
  /** False: a click leaves the mark as it is, and whoever listens decides. */
  toggles = true;

  constructor() {
    super();
    this.stateNum = 2;
  }

  protected override clicked(event: ClickEvent): void {
    if (this.toggles) this.toggle();
    super.clicked(event);
  }

  protected toggle(): void {
    this.selected = !this.selected;
    this.event("change");
  }

  /** The mark keeps its own size, whatever room the words take. */
  protected override placeParts(): void {
    const { face, text, height } = this;
    face.pos(0, (height - face.height) / 2);
    text.pos(face.width + gap, (height - text.height) / 2);
  }

  protected override measureWidth(): number {
    return this.label ? this.face.width + gap + this.text.width : this.face.width;
  }

  protected override measureHeight(): number {
    return Math.max(this.face.height, this.text.height);
  }
}
