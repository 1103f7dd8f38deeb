/*
 * Gives the shared milestone columns a row class of their own.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { milestone } from "#client/gamePlay/rules/rankTables";

export class RankAchTpl extends rowsOf(milestone) {}
