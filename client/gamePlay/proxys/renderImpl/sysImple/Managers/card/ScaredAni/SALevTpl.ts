import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { beastLevel } from "#client/gamePlay/rules/companionTables";

/** The levels of sacred beasts. */
export class SALevTpl extends rowsOf(beastLevel) {}
