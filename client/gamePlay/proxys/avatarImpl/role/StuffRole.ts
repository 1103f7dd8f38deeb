import { MonsterRole } from "./MonsterRole";
import { RoleType } from "./RoleType";

/** Something to gather on the world map. */
export class StuffRole extends MonsterRole {
  constructor() {
    super(RoleType.STUFF);
  }
}
