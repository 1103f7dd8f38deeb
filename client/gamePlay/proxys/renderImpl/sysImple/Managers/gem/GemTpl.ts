/*
 * Gives the rows of the gem stages a class and a row type.
 */
import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { gemStage } from "#client/gamePlay/rules/gemDungeon";

export class GemTpl extends rowsOf(gemStage) {}

export type GemRow = RowOf<GemTpl>;
