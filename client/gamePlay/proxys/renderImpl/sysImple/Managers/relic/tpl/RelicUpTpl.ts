import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { relicLevel } from "#client/gamePlay/rules/relics";

/** The levels of each relic. */
export class RelicUpTpl extends rowsOf(relicLevel) {}
