import type { Label } from "#engine/text/Label";
import { ListCell } from "../ListCell";

const GAP = 12;

/** A name and, right behind it, a value. */
export class NVCell extends ListCell<{ name: string; value: string | number }, { name: Label; value: Label }> {
  protected override render(): void {
    const { name, value } = this.parts;
    value.x = name.x + name.textWidth + GAP;
  }
}
