import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { elixirLimit } from "#client/gamePlay/rules/companionTables";

/** How many elixirs heroes of a star can eat. */
export class PelletTpl extends rowsOf(elixirLimit) {}
