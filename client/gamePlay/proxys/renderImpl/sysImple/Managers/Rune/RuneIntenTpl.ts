import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { stoneLevel } from "#client/gamePlay/rules/stones";

/** The levels to which divine stones are intensified. */
export class RuneIntenTpl extends rowsOf(stoneLevel) {}
