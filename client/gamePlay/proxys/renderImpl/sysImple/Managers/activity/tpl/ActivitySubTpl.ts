/*
 * Rows of an activity's lines, with exactly the columns of `activityLine`.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { activityLine } from "#client/gamePlay/rules/activityTables";

export class ActivitySubTpl extends rowsOf(activityLine) {}
