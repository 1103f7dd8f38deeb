/*
 * Gives the rows of the achievement chest table their columns.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { achievementChest } from "#client/gamePlay/rules/taskTables";

export class AchRwdTpl extends rowsOf(achievementChest) {}
