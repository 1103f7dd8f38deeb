import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { sacrifice } from "#client/gamePlay/rules/heroTables";

/** What sacrificed heroes give, by their star. */
export class CardBackTpl extends rowsOf(sacrifice) {}
