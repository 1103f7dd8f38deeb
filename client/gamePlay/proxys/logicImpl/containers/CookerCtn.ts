import { BagType } from "./BagType";
import type { Item } from "./Item";
import { SlotCtn, slotOf } from "./SlotCtn";

/** The cookers that the player's line-ups wear, by line-up type and slot. */
export class CookerCtn extends SlotCtn<string> {
  /** The line-up type of a cell kind; -1 for cells that are no cooker's. */
  loc2FmtType(location: number): number {
    const fmtType = location - BagType.COOKER_SOR;
    return fmtType >= 0 && fmtType <= 5 ? fmtType : -1;
  }

  getKey(fmtType: number, index: number): string {
    return `${fmtType}_${index}`;
  }

  addCooker(item: Item): void {
    this.wear(this.keyOf(item), item);
  }

  delCooker(item: Item): void {
    this.takeOff(this.keyOf(item), item);
  }

  getCooker(fmtType: number, index: number): Item | undefined {
    return this.inSlot(this.getKey(fmtType, index));
  }

  getCookerByLoc(location: number, index: number): Item | undefined {
    return this.getCooker(this.loc2FmtType(location), index);
  }

  private keyOf(item: Item): string {
    return this.getKey(this.loc2FmtType(item.Location.btLocation), slotOf(item));
  }
}
