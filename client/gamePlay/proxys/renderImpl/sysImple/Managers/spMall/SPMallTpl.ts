import { amounts, int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The privileges of a pack; the pack itself stands in the table of the daily selection. */
export class SPMallTpl extends rowsOf({
  id: int("礼包id"),
  level: int("开启等级"),
  price: int("礼包价格"),
  pic: text("标签图片"),
  desc: text("说明"),
  /** In days, 0 for ever. */
  time: int("存续时间"),
  rwds: text("物品奖励"),
  /** By `SPType`. */
  privs: amounts("激活特权"),
}) {}
