import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { dayGift } from "#client/gamePlay/rules/sevenDays";

/** A day of the seven on which gifts wait for those who come. */
export class AddLoginTpl extends rowsOf(dayGift) {}
