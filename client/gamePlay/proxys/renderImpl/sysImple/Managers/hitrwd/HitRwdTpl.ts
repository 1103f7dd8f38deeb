/*
 * Takes its columns from momentPack alone and adds none.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { momentPack } from "#client/gamePlay/rules/momentPacks";

export class HitRwdTpl extends rowsOf(momentPack) {}
