/*
 * Names the class that `rowsOf` builds from `huntFind`, adding nothing.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { huntFind } from "#client/gamePlay/rules/treasureHunts";

export class CurioTreaTpl extends rowsOf(huntFind) {}
