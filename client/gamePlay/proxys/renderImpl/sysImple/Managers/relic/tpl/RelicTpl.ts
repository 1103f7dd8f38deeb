/*
 * The rows of the relics themselves, with columns from `relic`.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { relic } from "#client/gamePlay/rules/relics";

export class RelicTpl extends rowsOf(relic) {}
