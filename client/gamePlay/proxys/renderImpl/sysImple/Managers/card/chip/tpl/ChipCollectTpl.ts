import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { curioSlot } from "#client/gamePlay/rules/curios";

/** The places of a cabinet. */
export class ChipCollectTpl extends rowsOf(curioSlot) {}
