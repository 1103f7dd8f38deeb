/*
 * Makes the class and row type of the choices from the `dreamChoice` rules.
 */
import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { dreamChoice } from "#client/gamePlay/rules/dreamland";

export class FRiftTaskTpl extends rowsOf(dreamChoice) {}

export type ChoiceRow = RowOf<FRiftTaskTpl>;
