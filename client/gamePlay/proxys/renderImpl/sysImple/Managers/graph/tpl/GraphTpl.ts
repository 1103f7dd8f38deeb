import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { inscription } from "#client/gamePlay/rules/inscriptions";

/** The inscriptions, a row for each level. */
export class GraphTpl extends rowsOf(inscription) {}
