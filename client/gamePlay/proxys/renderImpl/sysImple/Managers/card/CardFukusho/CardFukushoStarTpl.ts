import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { deputyStar } from "#client/gamePlay/rules/companionTables";

/** What heroes have by a deputy's stars. */
export class CardFukushoStarTpl extends rowsOf(deputyStar) {}
