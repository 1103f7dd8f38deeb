import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { heroCells } from "#client/gamePlay/rules/heroTables";

/** What each purchase of hero cells costs and brings. */
export class CardBagTpl extends rowsOf(heroCells) {}
