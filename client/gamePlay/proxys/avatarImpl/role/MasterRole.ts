import { PlayerRole } from "./PlayerRole";
import { RoleType } from "./RoleType";

/** The player himself on the world map. */
export class MasterRole extends PlayerRole {
  constructor() {
    super(RoleType.MASTER);
  }
}
