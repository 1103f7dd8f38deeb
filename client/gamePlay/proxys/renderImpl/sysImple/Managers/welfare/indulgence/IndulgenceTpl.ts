/*
 * Builds the row class of the month fund table from columns shared with the rules.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { monthFund } from "#client/gamePlay/rules/monthFunds";

export class IndulgenceTpl extends rowsOf(monthFund) {}
