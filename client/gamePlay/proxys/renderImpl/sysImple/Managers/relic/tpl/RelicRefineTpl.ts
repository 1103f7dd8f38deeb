import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { relicRefinement } from "#client/gamePlay/rules/relics";

/** How far each relic can be refined. */
export class RelicRefineTpl extends rowsOf(relicRefinement) {}
