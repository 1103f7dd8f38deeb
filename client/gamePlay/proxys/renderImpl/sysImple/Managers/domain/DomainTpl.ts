import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { ownColumns } from "#client/gamePlay/rules/territories";

/** A level of the player's own territory. */
export class DomainTpl extends rowsOf(ownColumns) {}

export type DomainLevel = RowOf<DomainTpl>;
