import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { relicEmblem } from "#client/gamePlay/rules/relics";

/** The levels of each relic's emblem. */
export class RelicEmblemTpl extends rowsOf(relicEmblem) {}
