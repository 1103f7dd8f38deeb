/*
 * Rows of packs, with exactly the columns that `activityPack` defines.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { activityPack } from "#client/gamePlay/rules/activityTables";

export class RmbTpl extends rowsOf(activityPack) {}
