import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { heroLevel } from "#client/gamePlay/rules/heroTables";

/** The levels of heroes. */
export class CardLevTpl extends rowsOf(heroLevel) {}
