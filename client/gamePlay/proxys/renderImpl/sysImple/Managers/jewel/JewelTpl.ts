import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { treasure } from "#client/gamePlay/rules/treasures";

/** The treasures. */
export class JewelTpl extends rowsOf(treasure) {}
