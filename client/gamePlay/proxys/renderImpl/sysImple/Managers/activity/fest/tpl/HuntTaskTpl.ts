/*
 * Makes a row class from the columns that adventureTask declares.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { adventureTask } from "#client/gamePlay/rules/festival";

export class HuntTaskTpl extends rowsOf(adventureTask) {}
