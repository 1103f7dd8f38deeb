/*
 * Makes a row class from the columns that spendingTask declares.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { spendingTask } from "#client/gamePlay/rules/festival";

export class FestTombTpl extends rowsOf(spendingTask) {}
