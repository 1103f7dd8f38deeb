// The columns of the packs that certain moments bring, which the client's row class is made of and the server reads them by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

export const momentPack = {
  id: int("序号"),
  /** How many hours it stays. */
  duration: int("持续时间"),
  price: int("礼包价格"),
  /** How much more it is worth, in percent. */
  percent: int("返利比"),
  /** What the player has to reach. */
  val: int("触发值"),
  /** What that is, a `HitRwdType`. */
  type: int("触发类型"),
  actID: int("礼包id"),
  desc: text("礼包说明"),
  name: text("礼包名称"),
  rwd: text("奖励道具"),
  /** The row with which it is bought; messages call the pack by it. */
  rechargeID: int("充值档位id"),
  /** 0: it opens at once; else when the player comes home. */
  open: int("弹出位置"),
};
export type MomentPack = RowFrom<typeof momentPack>;
