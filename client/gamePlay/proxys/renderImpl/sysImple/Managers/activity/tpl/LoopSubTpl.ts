/*
 * Reads the lines of recurring activities with a selection of the columns of `activityLine`, and
 * adds two texts that hold the rewards of a line.
 */
import { rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";
import { activityLine } from "#client/gamePlay/rules/activityTables";

const { id, mainID, subID, type, param1, param2, param3, param4, tabBgRes, desc, bgRes, limitCnt } = activityLine;

/** A line of an activity that comes round. */
export class LoopSubTpl extends rowsOf({
  ...{ id, mainID, subID, type, param1, param2, param3, param4, tabBgRes, desc, bgRes, limitCnt },
  rwd0: text("奖励物品1|awardItem"),
  rwd1: text("奖励物品2|awardItem"),
}) {}
