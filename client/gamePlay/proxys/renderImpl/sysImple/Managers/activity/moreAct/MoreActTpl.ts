/*
 * Builds the row class for the goods table from its column rules.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { drawGoods } from "#client/gamePlay/rules/exchanges";

export class MoreActTpl extends rowsOf(drawGoods) {}
