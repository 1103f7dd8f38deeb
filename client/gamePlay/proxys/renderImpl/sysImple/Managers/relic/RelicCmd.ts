/** What relics tell the server and hear from it, and the calls by which their screens keep up. */
export class RelicCmd {
  static readonly MSG_INFO = "3.27";
  static readonly REQ_ACT_TASK = "3.50";
  static readonly RET_ACT_TASK = "3.51";
  static readonly REQ_UP_OPER = "3.52";
  static readonly RET_LEVEL_UP = "3.53";
  static readonly RET_SKILL_UP = "3.54";
  static readonly RET_REFINE_UP = "3.57";
  static readonly RET_EMBLEM_UP = "3.58";
  static readonly RET_REDO = "3.59";
  static readonly RET_FUSION = "3.154";
  /** Something about a relic has changed; `type` is one of `RelicSys`, -1 for everything. */
  static readonly UPDATE_SUB_SYS = "updateSubSys";
  /** Another relic is shown. */
  static readonly UPDATE_INDEX = "updateIndex";
}
