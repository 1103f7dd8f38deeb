import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { curioKind } from "#client/gamePlay/rules/curios";

/** The kinds of curios. */
export class ChipAttrTpl extends rowsOf(curioKind) {}
