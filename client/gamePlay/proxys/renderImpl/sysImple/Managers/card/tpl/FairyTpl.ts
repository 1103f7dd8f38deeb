/*
 * Makes a row class from the columns in the artifact rules.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { artifact } from "#client/gamePlay/rules/artifacts";

export class FairyTpl extends rowsOf(artifact) {}
