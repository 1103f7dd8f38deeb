import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A card that brings rewards every day of a week. */
export class WeekCardTpl extends rowsOf({
  id: int("索引"),
  type: int("类型"),
  /** Its grade, 1 or 2. */
  gear: int("档次"),
  /** How often the player has had it before. */
  time: int("累计激活次数"),
  pic: text("美术图"),
  name: text("对应名称"),
  rwd: text("购买获得奖励"),
  dayRwd: text("每日奖励"),
  rechargeID: int("充值档位id"),
}) {
  /** Of several with one key the first counts. */
  override getCustome(records: readonly string[][]) {
    return super.getCustome(records.slice(0, 1));
  }
}

declare global {
  interface TplRows {
    mydb_zhouka_tbl: RowOf<WeekCardTpl>;
  }
}
