import { column, int, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { ReChargeData } from "../../recharge/ReChargeData";

/** A card that runs once so much was recharged. */
export class MonCardTpl extends rowsOf({
  id: int("序号"),
  /** In yuan; the table counts ingots. */
  money: column("累充金额", cell => Number(cell) / ReChargeData.YB_RATE),
  days: int("持续天数"),
}) {}
