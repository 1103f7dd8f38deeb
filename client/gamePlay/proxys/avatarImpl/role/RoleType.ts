/** Kinds of roles: where they stand and whom they show. */
export class RoleType {
  static readonly BASE = "base";
  static readonly PLAYER = "player";
  static readonly MASTER = "master";
  static readonly MONSTER = "monster";
  static readonly NPC = "npc";
  static readonly PET = "pet";
  static readonly STUFF = "stuff";
  static readonly PLAYER_UI = "playerUI";
  static readonly MONSTER_UI = "monsterUI";
  static readonly CHILD = "child";
  /** The player's figure on the screen about him. */
  static readonly ROLE_INFO = "roleInfo";
}
