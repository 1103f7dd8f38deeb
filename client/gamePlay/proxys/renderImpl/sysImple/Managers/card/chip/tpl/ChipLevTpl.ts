import { rowsBy } from "#client/game/resource/pattern/resource/templates/columns";
import { curioLevel } from "#client/gamePlay/rules/curios";

/** The curios, a row for each level. */
export class ChipLevTpl extends rowsBy("lev", curioLevel) {}
