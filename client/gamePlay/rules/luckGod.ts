// The columns of the god of luck's chests, which the client's row class is made of and the server reads them by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

export const luckGodChest = {
  id: int("索引"),
  mainid: text("活动主id"),
  /** The ingots that have to be spent for it. */
  cost: int("需要消耗元宝"),
  rwd: text("奖励"),
};
export type LuckGodChest = RowFrom<typeof luckGodChest>;

/** So many ingots have to be recharged for each reset. */
const RECHARGE = 1000;

/** How many resets the player has earned, of which he may have used some. */
export const earnedResets = (recharged: number, most: number): number =>
  Math.min(Math.floor(recharged / RECHARGE), most);
