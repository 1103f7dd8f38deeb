/** Notices and commands that the map bundle takes from the others. */
export class ACGMapNotice {
  static readonly MAP_RESIZE = "mapResize";
  static readonly MAP_MASTER_CREATED = "addMasterOk";
  /**
   * The kind "simple" that may come with the command reaches addCret as its second argument, true.
   */
  static readonly MAP_CREATE_CRET = "mapCreateCret";
  static readonly MAP_INIT_MAP = "mapInitMap";
  static readonly MAP_MOVE_CRET = "moveCret";
  static readonly MAP_CREATURE_CLICKED = "cretClicked";
  static readonly MAP_NPC_TALK = "cpp_0x0905";
  static readonly MAP_CREAT_MASTER = "createMaster";
  /**
   * Taken from both the logic bundle and the screens. The path drawn for the target's tmpID is
   * cleared before the walk begins.
   */
  static readonly MAP_MOVE_TO_TASK_POS = "mapMove2TaskPos";
  static readonly MAP_SHAKE_SCREEN = "mapShakeScreen";
  static readonly MAP_TWEEN_TO_POS = "mapTwennToPos";
  static readonly REMOVE_CRET = "removeCret";
  static readonly SKILL_SPACE_MOVE = "cpp_0x0711";
  static readonly PLAYER_LIFE_STATE_CHANGE = "cpp_0x0246";
  static readonly AVATAR_ROLE_STOP_MOVE = "roleStopMove";
  static readonly CHECK_MOVE_2_MOUSE_DIR = "checkMove2MouseDir";
  /**
   * Does nothing without a body.
   */
  static readonly MAP_CHECK_SEND_MOVE_2_SERVER = "checkSendMove2Server";
  static readonly SHOW_WAR_FOG = "showWarFog";
}
