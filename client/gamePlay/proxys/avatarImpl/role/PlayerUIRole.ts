import { PlayerRole } from "./PlayerRole";
import { RoleType } from "./RoleType";

/** A figure on a screen. */
export class PlayerUIRole extends PlayerRole {
  constructor() {
    super(RoleType.PLAYER_UI, false);
  }

  protected override initShadow(): void {}
}
