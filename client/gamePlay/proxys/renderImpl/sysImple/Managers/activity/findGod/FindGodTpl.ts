/*
 * Gives the rows of the immortalTask table a class of their own and adds nothing to it.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { immortalTask } from "#client/gamePlay/rules/immortals";

export class FindGodTpl extends rowsOf(immortalTask) {}
