/*
 * Makes the row class for the mirage table from the columns in mirage; FantasyBossManager
 * registers it as the parser.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { mirage } from "#client/gamePlay/rules/mirages";

export class FantasyBossTpl extends rowsOf(mirage) {}
