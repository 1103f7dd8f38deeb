/*
 * Gives the rows of the growth gift table a class for registerTplParser().
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { growthGift } from "#client/gamePlay/rules/growthPacks";

export class GrowthGiftTpl extends rowsOf(growthGift) {}
