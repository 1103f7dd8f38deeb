/*
 * Gives the rows shaped by `starDay` a class of their own.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { starDay } from "#client/gamePlay/rules/astrology";

export class AstrologyWeekCardTpl extends rowsOf(starDay) {}
