/*
 * Reads recurring activities with a selection of the columns of `activityRow`, so both tables
 * share names and formats, and adds the title picture.
 */
import { rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";
import { activityRow } from "#client/gamePlay/rules/activityTables";

const { mainID, type, subType, name, desc, btnRes, rankID, openDay, stayTime, rankType } = activityRow;

/** An activity that comes round. */
export class LoopMainTpl extends rowsOf({
  ...{ mainID, type, subType, name, desc, btnRes, rankID, openDay, stayTime, rankType },
  titleRes: text("资源图片|strTitlePath"),
}) {}
