import { MonsterRole } from "./MonsterRole";
import { RoleType } from "./RoleType";

/** A companion on the world map. */
export class PetRole extends MonsterRole {
  constructor() {
    super(RoleType.PET, false);
  }
}
