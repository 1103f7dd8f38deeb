/** Keys of the values that only a player's role has. */
export class RoleVK {
  static readonly EQUIPMENT = "equipment";
  static readonly ROLE_VIEW = "roleView";
  static readonly AUTO_SKILL_INFO = "autoSkillInfo";
  static readonly LAST_TARGET_ID = "lastTargetID";
  static readonly HOT_BAR_ITEMS = "hotbarItems";
  static readonly SKILLS = "skills";
  static readonly CLASS = "class";
}
