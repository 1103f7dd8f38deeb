/** The command ids of the championship. */
export class ChapionShipCmd {
  /** The coins on both sides of the match that is offered. */
  static readonly MSG_POP = "16.45";
  static readonly MSG_REPORT = "16.46";
  static readonly MSG_MOBAI = "16.47";
  static readonly MSG_RANK = "16.48";
  static readonly MSG_CHAPION_PHASE = "16.49";
  static readonly MSG_CHAPION_RANK = "16.50";
  static readonly MSG_CHAPION_INFO = "16.51";
  static readonly MSG_CHAPION_RECORD = "16.52";
  static readonly MSG_CHAPION_CHANGE = "16.53";
  static readonly MSG_CHAPION_OPEN = "16.54";
  static readonly RET_GET_COIN = "16.55";
  static readonly MSG_QUIZ = "16.56";
  static readonly REQ_ALLQUIZ_INFO = "16.57";
  static readonly MSG_UPDATE_QUIZ = "16.58";
  static readonly MSG_FIGHT_RESULT = "16.59";
  static readonly MSG_QUIZ_RESULT = "16.60";
  static readonly MSG_BARRAGE = "16.81";
}
