// The columns of the costume shop, which the client's row class is made of and the server reads them by.
import { int, ints, type RowFrom, text } from "#client/game/resource/format/columns";

/** A hero's costume that is sold for money, and what comes with it. */
export const costumePack = {
  id: int("序号"),
  /** The camps' tabs on which it is listed, from 1 on. */
  belong: ints("区分页签", "|"),
  /** The skin. */
  fashionID: int("时装id"),
  bgRes: text("展示背景"),
  advRes: text("美术字图片"),
  /** Its rows in the recharge table: while the discount lasts, and after that. */
  discGoodsID: int("折扣档位id"),
  origGoodsID: int("充值档位"),
  rwd: text("奖励道具"),
  limitT: int("限购次数"),
  /** How many seconds after its opening it ends; 0 for never. */
  duraT: int("礼包持续时间"),
  /** How many seconds after its opening the discount ends; 0 for none. */
  discDuraT: int("折扣持续时间"),
  /** Only those of type 1 are sold here. */
  type: int("类型"),
};
export type CostumePack = RowFrom<typeof costumePack>;

export const COSTUME = 1;
