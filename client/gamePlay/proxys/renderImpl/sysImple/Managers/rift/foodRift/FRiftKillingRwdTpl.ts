/*
 * Builds the class of target rows from the killTarget columns and names its row type.
 */
import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { killTarget } from "#client/gamePlay/rules/dreamland";

export class FRiftKillingRwdTpl extends rowsOf(killTarget) {}

export type TargetRow = RowOf<FRiftKillingRwdTpl>;
