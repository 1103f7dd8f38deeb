/*
 * Shapes a row of the flip-card table after its rule.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { flipCard } from "#client/gamePlay/rules/flipCards";

export class FanPaiTpl extends rowsOf(flipCard) {}
