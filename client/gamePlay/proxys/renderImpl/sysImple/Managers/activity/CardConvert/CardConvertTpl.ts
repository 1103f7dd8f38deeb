/*
 * Makes the heroTrade columns a template class, which CardConvertManager registers for its table.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { heroTrade } from "#client/gamePlay/rules/exchanges";

export class CardConvertTpl extends rowsOf(heroTrade) {}
