/*
 * Lays four fixed slots out from the gear of the equipment section, which must already hold that
 * of the same hero.
 */
import type { PK5UI } from "#ui/PK5UI";
import { EquipType } from "../../item/EquipType";
import { FunID } from "../../Others/FunID";
import type { EquipSection } from "./EquipSection";
import { InfoSection } from "./InfoSection";
import { recordOf, type ShownCard } from "./ShownCard";

const SLOTS = [EquipType.SZ_JJ, EquipType.SZ_NECK, EquipType.SZ_HW, EquipType.SZ_RING];

/** His divine gear. */
export class SzSection extends InfoSection {
  protected override readonly functions = [FunID.SZ];
  protected override readonly cell = "gamePlay.proxys.renderImpl.sysImple.Managers.sz.runtime.PartnerSZGrid";

  constructor(
    ui: PK5UI,
    private readonly _equipment: EquipSection,
  ) {
    super(ui, ui.boxSz);
  }

  protected override render(hero: ShownCard): boolean {
    this._ui.listSZ.array = SLOTS.map(slot => this._equipment.gear.get(slot) ?? { empty: true });
    // False hides the box of a hero without a record, such as a monster. With a record it stays,
    // even when all four slots are empty.
    return recordOf(hero) !== undefined;
  }
}
