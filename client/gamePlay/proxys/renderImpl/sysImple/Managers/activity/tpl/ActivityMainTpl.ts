/*
 * Rows of activities, with exactly the columns that `activityRow` defines.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { activityRow } from "#client/gamePlay/rules/activityTables";

export class ActivityMainTpl extends rowsOf(activityRow) {}
