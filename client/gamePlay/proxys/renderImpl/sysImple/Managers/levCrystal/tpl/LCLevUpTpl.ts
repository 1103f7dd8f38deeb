import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { crystalLevel } from "#client/gamePlay/rules/companionTables";

/** What leads the crystal to a level once it has broken through. */
export class LCLevUpTpl extends rowsOf(crystalLevel) {}
