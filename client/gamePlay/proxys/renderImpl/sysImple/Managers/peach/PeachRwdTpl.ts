/*
 * Makes a row class from the columns of peachStep.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { peachStep } from "#client/gamePlay/rules/peachGarden";

export class PeachRwdTpl extends rowsOf(peachStep) {}
