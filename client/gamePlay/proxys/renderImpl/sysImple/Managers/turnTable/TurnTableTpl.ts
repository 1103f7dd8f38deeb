/*
 * Binds three imported table patterns to one class each, and the classes add no members of their
 * own.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { luckRow, slotOdds, wheelRow } from "#client/gamePlay/rules/wheelTables";

export class TurnTableTpl extends rowsOf(wheelRow) {}
export class TurnTableRwdTpl extends rowsOf(luckRow) {}
export class TurnTablePreTpl extends rowsOf(slotOdds) {}
