import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { SlotCtn, slotOf } from "#client/gamePlay/proxys/logicImpl/containers/SlotCtn";

/** The divine stones that the player himself wears. Those of his heroes are in their records. */
export class RuneCtn extends SlotCtn<number> {
  addRune(item: Item): void {
    this.wear(slotOf(item), item);
  }

  delRune(item: Item): void {
    this.takeOff(slotOf(item), item);
  }

  getRune(index: number): Item | undefined {
    return this.inSlot(index);
  }

  isWearing(index: number): boolean {
    return this.getRune(index) !== undefined;
  }
}
