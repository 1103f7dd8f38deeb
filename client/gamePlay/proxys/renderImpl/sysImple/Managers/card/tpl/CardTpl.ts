import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { heroForm } from "#client/gamePlay/rules/heroTables";

/** The heroes, a row for each of their stars. */
export class CardTpl extends rowsOf(heroForm) {}
