import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";

/** What the ladder is asked for. */
export class NoticeType {
  static readonly REQ_UI = 0;
  static readonly REQ_CHA = 1;
  static readonly REQ_RIVAL = 2;
  static readonly BUY_TIME = 3;
  static readonly REQ_VOTE = 4;
  static readonly REQ_AUTO = 5;

  /** Whoever has no place on the ladder counts as standing at this one. */
  static get MIN_RANK(): number {
    return QueryTools.getConstant(constants.LADDER_PLACES);
  }
}
