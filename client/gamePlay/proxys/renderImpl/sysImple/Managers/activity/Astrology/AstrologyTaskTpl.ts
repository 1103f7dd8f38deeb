/*
 * Gives the rows shaped by `starTask` a class of their own.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { starTask } from "#client/gamePlay/rules/astrology";

export class AstrologyTaskTpl extends rowsOf(starTask) {}
