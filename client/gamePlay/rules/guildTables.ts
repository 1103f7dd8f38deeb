// Columns of the tables about what members do for their guild, and what they get for it.
import { int, pairs, type RowFrom, text } from "#client/game/resource/format/columns";

/** Something that members can do every day. Each time brings activity, up to so many. */
export const guildTask = {
  id: int("Index"),
  type: int("目标类型"),
  num: int("完成次数"),
  desc: text("目标名称"),
  rwd: int("奖励活跃点数"),
  /** Where the goal is reached. */
  actID: int("面板行为"),
  order: int("面板排序"),
};
export type GuildTask = RowFrom<typeof guildTask>;

/** An activity level: what all heroes of the member have by it. */
export const activityLevel = {
  id: int("Index"),
  lev: int("活跃等级"),
  attrs: pairs("属性"),
  /** Activity that leads to it from the level below. */
  cost: int("升级所需经验"),
  /** Claimed once. */
  rwds: text("奖励道具"),
};

/** A kind of red packet. */
export const packetTier = {
  id: int("序号"),
  /** Its place among the products of this kind, from 1. */
  gear: int("充值档位"),
  /** Its shares, and how many packets a member can send each day. */
  num: int("发放个数"),
  time: int("发放次数"),
  /** Seconds after which it is gone. */
  duration: int("时间"),
  /** What all shares hold together, and each of them. */
  min: int("红包最小值"),
  max: int("红包最大值"),
  smin: int("单次最小值"),
  smax: int("单次最大值"),
  /** How likely a share holds several times as much, in percent. */
  cRate: int("暴击概率"),
  cPower: int("暴击倍数"),
  /** What its sender gets. */
  rwd: text("获得奖励"),
  res: int("资源数量"),
  resType: int("资源类型"),
  desc: text("描述"),
};
export type PacketTier = RowFrom<typeof packetTier>;

/** So many packets lie in a guild at once. */
export const MOST_PACKETS = 200;
/** The type of payment of those who send packets. */
export const PACKET_PAYMENT = 5;

/** A kind of donation: what it costs, and what it brings the member and the guild. */
export interface Donation {
  /** The currency. */
  type: number;
  cost: number;
  contribution: number;
  funds: number;
}

/** Reads one of the kinds that the levels of guilds list, such as "1-20000|10|10". */
export function readDonation(text: string): Donation {
  const [type, cost, contribution, funds] = text.split(/[-|]/).map(Number);
  return { type, cost, contribution, funds };
}

/** How things came into a guild's treasury, or why they went. */
export const TreasuryLog = {
  /** A gift of the game. */
  SYS: 0,
  /** Its time was over. */
  END: 1,
  PUTIN: 2,
  GETOUT: 3,
  /** Won in the guild war. */
  GUILDWAR: 4,
} as const;
