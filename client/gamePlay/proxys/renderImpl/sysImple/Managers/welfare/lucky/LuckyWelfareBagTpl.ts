/*
 * Builds the row class of the floor table from the luckyFloor columns; the bag manager registers
 * it as parser.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { luckyFloor } from "#client/gamePlay/rules/luckyBags";

export class LuckyWelfareBagTpl extends rowsOf(luckyFloor) {}
