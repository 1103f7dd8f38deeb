import { rowsBy } from "#client/game/resource/pattern/resource/templates/columns";
import { divineLevel } from "#client/gamePlay/rules/divineGear";

/** The levels of each piece, beginning with 0. */
export class SZIntenTpl extends rowsBy("lev", divineLevel) {}
