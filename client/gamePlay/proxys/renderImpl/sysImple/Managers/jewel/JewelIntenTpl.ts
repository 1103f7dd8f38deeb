import { rowsBy } from "#client/game/resource/pattern/resource/templates/columns";
import { treasureLevel } from "#client/gamePlay/rules/treasures";

/** The levels of each treasure. */
export class JewelIntenTpl extends rowsBy("level", treasureLevel) {}
