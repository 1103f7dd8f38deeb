/*
 * Makes rows read by `drawRow` into a class of their own.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { drawRow } from "#client/gamePlay/rules/drawTables";

export class SummonTpl extends rowsOf(drawRow) {}
