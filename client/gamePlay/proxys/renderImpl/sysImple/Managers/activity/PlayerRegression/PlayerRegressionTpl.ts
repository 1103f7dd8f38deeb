/*
 * Makes the table's row class from the columns of `returningRow`.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { returningRow } from "#client/gamePlay/rules/returning";

export class PlayerRegressionTpl extends rowsOf(returningRow) {}
