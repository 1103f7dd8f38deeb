import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { deputyPower } from "#client/gamePlay/rules/companionTables";

/** The same by the lower bounds, for lists that show what a deputy has passed. */
export class CardFukushoCPXSTpl extends rowsOf(deputyPower) {}
