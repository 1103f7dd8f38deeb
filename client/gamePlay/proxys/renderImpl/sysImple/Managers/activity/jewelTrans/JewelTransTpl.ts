/*
 * Takes its columns from `exchangedTreasure`, so they are changed there.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { exchangedTreasure } from "#client/gamePlay/rules/exchanges";

export class JewelTransTpl extends rowsOf(exchangedTreasure) {}
