/*
 * Gives the rows of the target table their columns.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { target } from "#client/gamePlay/rules/taskTables";

export class DailyTaskTpl extends rowsOf(target) {}
