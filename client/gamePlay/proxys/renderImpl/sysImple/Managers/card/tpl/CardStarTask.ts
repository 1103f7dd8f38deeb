import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { starTask } from "#client/gamePlay/rules/heroTables";

/** The tasks that lead heroes to their next star. */
export class CardStarTask extends rowsOf(starTask) {}
