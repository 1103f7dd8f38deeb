/** What the client asks the trial tower for. */
export class PracticeType {
  /** The player's state. */
  static readonly PRACTICE_UI = 0;
  /** To challenge a floor. */
  static readonly PRACTICE_CHA_REQ = 1;
  /** The records of a floor. */
  static readonly FLOOR_INFO = 2;
  /** To buy one more time. */
  static readonly RET_BUY_TIME = 3;
  /** To sweep a floor. */
  static readonly REQ_WIPE = 4;
  /** To claim a goal. */
  static readonly REQ_RWD = 5;
}
