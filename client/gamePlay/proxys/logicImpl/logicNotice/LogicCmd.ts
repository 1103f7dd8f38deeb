/** Messages of the role's state. */
export class LogicCmd {
  static readonly MAP_CHANGE = "2.1";
  static readonly CRET_FEATURE_CHANGE = "2.15";
  static readonly INFO_GAME_SERVER_ENTERED = "2.47";
  static readonly UPDATE_WEALTH = "2.2";
  static readonly UPDATE_VIP_LEV = "2.3";
  /**
   * The keys must stay strings: as numbers, "2.10" here and "2.1" of `MAP_CHANGE` would be equal,
   * and a handler could not tell the two messages apart.
   */
  static readonly UPDATE_ABILITY = "2.10";
  static readonly UPDATE_ATTR = "2.12";
  static readonly MSG_SRV_DATA = "2.13";
  static readonly UPDATE_LEVEL = "2.25";
  static readonly UPDATE_LIFE_STATE = "2.36x";
  static readonly UPDATE_SHIELD = "2.151";
  static readonly REQ_TRANSMIT = "2.29";
  static readonly UPDATE_TROOPS = "19.18";
  static readonly REQ_RECRUIT_CLASS = "19.19";
  static readonly RET_RECRUIT_CLASS = "19.20";
}
