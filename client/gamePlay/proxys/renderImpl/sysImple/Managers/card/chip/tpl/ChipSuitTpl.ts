import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { curioSuit } from "#client/gamePlay/rules/curios";

/** What so many curios of a suit bring. */
export class ChipSuitTpl extends rowsOf(curioSuit) {}
