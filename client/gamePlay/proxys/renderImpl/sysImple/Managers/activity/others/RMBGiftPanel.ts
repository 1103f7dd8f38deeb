import { rmblibaoUI } from "#ui/rmblibaoUI";
import { PackPanel } from "./PackPanel";

/** The packs that an activity sells for money, over the activity's own screen. */
export class RMBGiftPanel extends PackPanel<rmblibaoUI> {
  constructor() {
    super(rmblibaoUI);
  }

  open(packs: readonly number[], title: string): void {
    this.offer(packs, title);
  }
}
