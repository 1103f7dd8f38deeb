/*
 * Builds the title table's row class from columns defined in looks.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { titleColumns } from "#client/gamePlay/rules/looks";

export class TitleTpl extends rowsOf(titleColumns) {}
