/*
 * Gives the rows described by `matchStage` a class of their own.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { matchStage } from "#client/gamePlay/rules/matchThree";

export class MirrorTpl extends rowsOf(matchStage) {}
