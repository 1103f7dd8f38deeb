import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { artifactLevel } from "#client/gamePlay/rules/artifacts";

/** The levels of fairy artifacts. */
export class FairyIntenTpl extends rowsOf(artifactLevel) {}
