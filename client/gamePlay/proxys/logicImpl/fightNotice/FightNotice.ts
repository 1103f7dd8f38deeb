/** Messages of fights on the world map, and the commands that start them. */
export class FightNotice {
  static readonly CLEAR_SKILL_CD = "7.2";
  static readonly RET_ATTACK = "7.5";
  static readonly SYNC_SKILL_USE = "7.7";
  static readonly INFO_STATE_ATTACH = "7.8";
  static readonly UPDATE_TARGET_STATES = "7.11";
  static readonly INFO_DELETE_STATE = "7.13";
  static readonly LOGIC_SET_TARGET = "lockTarget";
  static readonly LOGIC_QUICK_ITEM_PRESS = "logicQuickItemPress";
  static readonly LOGIC_START_AUTO_HUNTING = "logicStartAutoHunting";
}
