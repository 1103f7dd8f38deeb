/*
 * Files each piece in `SlotCtn` under the slot that its template names; pieces without one share
 * slot -1.
 */
import type { Item } from "./Item";
import { SlotCtn, slotOf } from "./SlotCtn";

/** The war-beam equipment that the player wears. */
export class WarBeamCtn extends SlotCtn<number> {
  addWarBeamEquip(item: Item): void {
    this.wear(slotOf(item), item);
  }

  delWarBeamEquip(item: Item): void {
    this.takeOff(slotOf(item), item);
  }

  getWarBeamEquip(index: number): Item | undefined {
    return this.inSlot(index);
  }
}
