/*
 * Gives the rows of achievements a class over their shared columns.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { achievement } from "#client/gamePlay/rules/taskTables";

export class AchTpl extends rowsOf(achievement) {}
