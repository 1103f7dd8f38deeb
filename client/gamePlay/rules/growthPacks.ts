// The columns of the growth packs, which the client's row class is made of and the server reads them by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

/** A step of a pack, or something that is sold for one hero. */
export const growthGift = {
  index: int("序号"),
  /** The pack; of what belongs to the hero whom the player chooses, his family, or 0 before he has chosen. */
  serType: int("类型"),
  type: int("多条目"),
  /** The step, from 1, which is also its bit in what was claimed. */
  subIdx: int("子条目排序"),
  /** How many days the pack stays after each step that was reached. */
  contTime: int("持续时间"),
  desc: text("条件说明文本"),
  img: text("美宣图"),
  option: text("页签"),
  /** The hero with the star that is asked for. */
  heroId: int("英雄id"),
  freeReward: text("免费奖励"),
  payReward: text("付费奖励"),
  nrechargeid: int("充值档位id"),
  sPrice: text("价格显示"),
  remarks: text("备注"),
  /** Not 0 for what belongs to a chosen hero. */
  isCus: int("是否为定制"),
  limitNum: int("限购次数"),
};
export type GrowthGift = RowFrom<typeof growthGift>;
