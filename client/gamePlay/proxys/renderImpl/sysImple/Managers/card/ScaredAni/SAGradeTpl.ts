import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { beastRank } from "#client/gamePlay/rules/companionTables";

/** The ranks of sacred beasts. */
export class SAGradeTpl extends rowsOf(beastRank) {}
