import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { deputyPower } from "#client/gamePlay/rules/companionTables";

/** What heroes have by a deputy's combat power, by its upper bounds. */
export class CardFukushoCPTpl extends rowsOf(deputyPower) {}
