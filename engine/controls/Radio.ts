import { CheckBox } from "./CheckBox";

/** One of several choices. A click sets its mark; a group, or whoever listens, takes away the others'. */
export class Radio extends CheckBox {
  protected override toggle(): void {
    if (!this.selected) super.toggle();
  }
}
