import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { curioRoll } from "#client/gamePlay/rules/curios";

/** What re-rolls can bring. */
export class ChipRollTpl extends rowsOf(curioRoll) {}
