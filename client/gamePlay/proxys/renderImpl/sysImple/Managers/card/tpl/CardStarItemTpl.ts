import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { starCard } from "#client/gamePlay/rules/heroTables";

/** Items that stand for heroes of a camp and star. */
export class CardStarItemTpl extends rowsOf(starCard) {}
