import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { heroStarUp } from "#client/gamePlay/rules/heroTables";

/** How heroes get their next star. */
export class CardStarTpl extends rowsOf(heroStarUp) {}
