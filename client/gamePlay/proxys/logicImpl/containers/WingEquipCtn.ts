/*
 * Works like the war-beam container: the template's slot is the key, and a newer piece survives
 * its predecessor's removal.
 */
import type { Item } from "./Item";
import { SlotCtn, slotOf } from "./SlotCtn";

/** The wing equipment that the player wears. */
export class WingEquipCtn extends SlotCtn<number> {
  addWingEquip(item: Item): void {
    this.wear(slotOf(item), item);
  }

  delWingEquip(item: Item): void {
    this.takeOff(slotOf(item), item);
  }

  getWingEquip(index: number): Item | undefined {
    return this.inSlot(index);
  }
}
