/*
 * The tasks of the hero passes, read from `mydb_yxzl_tbl`.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { heroPassTask } from "#client/gamePlay/rules/passTasks";

export class CardRewardTpl extends rowsOf(heroPassTask) {}
