/*
 * Makes the exchangedCurio columns a template class, which ChipConvertManager registers for its
 * table.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { exchangedCurio } from "#client/gamePlay/rules/exchanges";

export class ChipConvertTpl extends rowsOf(exchangedCurio) {}
