import { makeShadow } from "./PlayerRole";
import { PlayerUIRole } from "./PlayerUIRole";

/** A figure on a screen that stands on the ground. */
export class MonsterShadowRole extends PlayerUIRole {
  protected override initShadow(): void {
    this.shadow = this.addChildAt(makeShadow(), 0);
  }
}
