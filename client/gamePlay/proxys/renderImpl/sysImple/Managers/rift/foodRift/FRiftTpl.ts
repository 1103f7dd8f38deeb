/*
 * Makes the class and row type of the floors from `dreamFloor`.
 */
import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { dreamFloor } from "#client/gamePlay/rules/dreamland";

export class FRiftTpl extends rowsOf(dreamFloor) {}

export type FloorRow = RowOf<FRiftTpl>;
