/*
 * Names the class that `rowsOf` builds from `huntPrize`, adding nothing.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { huntPrize } from "#client/gamePlay/rules/treasureHunts";

export class CurioTreaScoreTpl extends rowsOf(huntPrize) {}
