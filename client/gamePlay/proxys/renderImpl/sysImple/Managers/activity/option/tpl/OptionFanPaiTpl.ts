/*
 * Turns the columns of `cardRound` into a class for table rows.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { cardRound } from "#client/gamePlay/rules/prizeCards";

export class OptionFanPaiTpl extends rowsOf(cardRound) {}
