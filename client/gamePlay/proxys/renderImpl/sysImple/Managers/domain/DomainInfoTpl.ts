import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { cellColumns } from "#client/gamePlay/rules/territories";

/** A cell that players take from each other. */
export class DomainInfoTpl extends rowsOf(cellColumns) {}
