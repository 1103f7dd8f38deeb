import type { PK5UI } from "#ui/PK5UI";
import { EquipType } from "../../item/EquipType";
import { type Gear, readGear } from "./gear";
import { InfoSection } from "./InfoSection";
import type { ShownCard } from "./ShownCard";

/** What stands in each cell: weapon, armour, helmet, boots and the divine stones. */
const POS = [...EquipType.equipEnum, EquipType.RUNE, EquipType.RUNE2];

/** His equipment and divine stones. */
export class EquipSection extends InfoSection {
  private _gear: Gear = new Map();

  constructor(ui: PK5UI) {
    super(ui, ui.boxEquip);
  }

  get gear(): Gear {
    return this._gear;
  }

  protected override render(hero: ShownCard): void {
    this._gear = readGear(hero);
    this._ui.listEquip.array = POS.map(slot => this._gear.get(slot) ?? {});
  }
}
