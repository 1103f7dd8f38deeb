/*
 * Row class of the chest table, with the columns of luckGodChest; LuckGodManager registers it.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { luckGodChest } from "#client/gamePlay/rules/luckGod";

export class LuckGodTpl extends rowsOf(luckGodChest) {}
