/*
 * Derives the row class for activity chests from the column description `targetChest`.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { targetChest } from "#client/gamePlay/rules/taskTables";

export class TaskRwdTpl extends rowsOf(targetChest) {}
