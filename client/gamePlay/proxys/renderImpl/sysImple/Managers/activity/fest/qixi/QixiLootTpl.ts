/*
 * Makes a template class from the columns of rafflePool and adds nothing to them.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { rafflePool } from "#client/gamePlay/rules/raffle";

export class QixiLootTpl extends rowsOf(rafflePool) {}
