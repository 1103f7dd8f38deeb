import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { divinePiece } from "#client/gamePlay/rules/divineGear";

/** The pieces of divine gear. */
export class SZTpl extends rowsOf(divinePiece) {}
