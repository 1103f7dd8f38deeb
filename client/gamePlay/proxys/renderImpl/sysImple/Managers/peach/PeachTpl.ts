/*
 * Makes a row class from the columns of peach.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { peach } from "#client/gamePlay/rules/peachGarden";

export class PeachTpl extends rowsOf(peach) {}
