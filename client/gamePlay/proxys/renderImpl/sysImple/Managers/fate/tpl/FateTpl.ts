import { rowsBy } from "#client/game/resource/pattern/resource/templates/columns";
import { fateLevel } from "#client/gamePlay/rules/fates";

/** The fates, a row for each level. */
export class FateTpl extends rowsBy("level", fateLevel) {}
