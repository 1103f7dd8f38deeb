import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { heroFamily } from "#client/gamePlay/rules/heroTables";

/** What the heroes of a family gain with each level. */
export class CardAttrTpl extends rowsOf(heroFamily) {}
