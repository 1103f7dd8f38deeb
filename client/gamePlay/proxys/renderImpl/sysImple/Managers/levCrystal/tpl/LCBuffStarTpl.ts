import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { crystalStars } from "#client/gamePlay/rules/companionTables";

/** How much the stars of the crystal's heroes raise its bonus. */
export class LCBuffStarTpl extends rowsOf(crystalStars) {}
