import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import type { GemGroup } from "./GemComPanel";

/** The gems of a level that can come out when a whole bag is merged. */
export class GemComBox extends ListCell<GemGroup, { name: Label; gem: List }> {
  protected override render({ name, totalCount }: GemGroup): void {
    this.parts.name.text = `[${name}]*${totalCount}`;
  }
}
