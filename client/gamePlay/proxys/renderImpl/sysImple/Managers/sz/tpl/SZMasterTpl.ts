import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { divineMaster } from "#client/gamePlay/rules/divineGear";

/** What pieces give together. */
export class SZMasterTpl extends rowsOf(divineMaster) {}
