import { PlayerRole } from "./PlayerRole";
import { RoleType } from "./RoleType";

/** The player himself on the world map. A click on him goes to the ground, where he is sent with it. */
export class MasterRole extends PlayerRole {
  constructor() {
    super(RoleType.MASTER, false);
  }
}
