/*
 * Gives the rows shaped by `starRing` a class of their own.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { starRing } from "#client/gamePlay/rules/astrology";

export class AstrologyTpl extends rowsOf(starRing) {}
