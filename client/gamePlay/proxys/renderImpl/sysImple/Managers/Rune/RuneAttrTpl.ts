import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { stoneKind } from "#client/gamePlay/rules/stones";

/** The kinds of divine stones. */
export class RuneAttrTpl extends rowsOf(stoneKind) {}
