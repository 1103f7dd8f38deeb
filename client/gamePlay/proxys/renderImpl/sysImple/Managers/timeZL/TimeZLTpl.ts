/*
 * Gives the columns of timedPassTask a row class for TimeZLManager to register.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { timedPassTask } from "#client/gamePlay/rules/passTasks";

export class TimeZLTpl extends rowsOf(timedPassTask) {}
