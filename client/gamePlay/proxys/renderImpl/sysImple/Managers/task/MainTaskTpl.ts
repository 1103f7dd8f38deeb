/*
 * Derives the row class for main quests from the column description `questTask`.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { questTask } from "#client/gamePlay/rules/taskTables";

export class MainTaskTpl extends rowsOf(questTask) {}
