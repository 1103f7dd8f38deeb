import { MonsterRole } from "./MonsterRole";
import { RoleType } from "./RoleType";

/** Somebody to talk to. */
export class NPCRole extends MonsterRole {
  constructor() {
    super(RoleType.NPC);
  }
}
