import type { Label } from "#engine/text/Label";
import { ListCell } from "../ListCell";

/** A place in a list: province and city. */
export class CityBox extends ListCell<{ province: string; city: string }, { province: Label; city: Label }> {
  protected override render(): void {
    // a place stays as it is while the pointer is over it
    this.off("mouseover").off("mouseout");
  }
}
