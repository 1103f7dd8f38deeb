/** Keys of the player data's values. */
export class CommonVK {
  static readonly MAIN_ROLE = "mainRole";
  static readonly OPER_ROLE = "operRole";
  static readonly CRETS = "crets";
  static readonly SIMPLE_CRETS = "simpleCrets";
  static readonly DROP_ITEMS = "dropItems";
  static readonly BAG = "bag";
  static readonly VAULT = "vault";
  static readonly TREASURE = "treasure";
  static readonly COOKER = "cooker";
  /**
   * All lower case, unlike `pickSetting` or `operRole`, so a value can't be inferred from the
   * usual camel case; use the constant.
   */
  static readonly WINGEQUIP = "wingequip";
  static readonly RUNE = "rune";
  /**
   * Here too the underscore of the name leaves no capital in the value, whereas `PICK_SETTING`
   * gives `pickSetting`.
   */
  static readonly WARBEAM_EQUIP = "warbeamequip";
  static readonly PICK_SETTING = "pickSetting";
  static readonly HUNT_SETTING = "huntSetting";
  static readonly MAP = "map";
  static readonly SETTING = "setting";
  static readonly PK_MODE = "pkMode";
  static readonly COUNT = "count";
  static readonly ITEMS = "items";
  static readonly OPEN_COUNT = "openCount";
  static readonly MAX_COUNT = "maxCount";
  static readonly WEALTH = "wealth";
  static readonly OPER_PRIO = "operPrio";
  static readonly VIP_TPL = "vipTpl";
}
