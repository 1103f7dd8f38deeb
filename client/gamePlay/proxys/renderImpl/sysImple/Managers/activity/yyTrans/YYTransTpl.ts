/*
 * Takes the table's columns from the shared conversion price rule.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { conversionPrice } from "#client/gamePlay/rules/exchanges";

export class YYTransTpl extends rowsOf(conversionPrice) {}
