import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { crystalBonus } from "#client/gamePlay/rules/companionTables";

/** The levels of the crystal's bonus for all heroes. */
export class LCBuffTpl extends rowsOf(crystalBonus) {}
