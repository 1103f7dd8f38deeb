/*
 * Makes the row class for the draw odds from the drawOdds columns.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { drawOdds } from "#client/gamePlay/rules/drawTables";

export class SummonProTpl extends rowsOf(drawOdds) {}
