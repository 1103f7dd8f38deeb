// What players get for sharing the game and for the friends who come by it: the client shows it, the server gives it.
import { int, pairs, type RowFrom, text } from "#client/game/resource/format/columns";
import type { Pair } from "#client/game/resource/format/lists";
import { selectedTab } from "./activityTables";
import { sumAttributes } from "./combatPower";

/** What is shared or reached; each kind but the fourth has a tab. */
export const WechatShareType = {
  shareDaily: 1,
  /** Friends who came, and those of them who have reached a level. */
  shareRegs: 2,
  shareLev30: 3,
  shareLev60: 4,
  /** Red packets for shares. */
  shareHB: 5,
  /** Ingots for what friends recharge. */
  shareRechare: 6,
  /** Attributes for friends who have reached level 60. */
  shareFriend: 7,
} as const;

/** A reward. The first one of a kind also tells how the kind's tab looks. */
export const shareRow = {
  id: int("序号"),
  name: text("功能"),
  btnRes: text("页签资源"),
  btnRes2: selectedTab("页签资源"),
  /** The banner of the tab's page. */
  picRes: text("资源图片"),
  type: int("类型"),
  desc: text("奖励文本"),
  /** How many shares or friends it takes. */
  shareNum: int("邀请次数"),
  items: text("奖励内容"),
};
export type ShareRow = RowFrom<typeof shareRow>;

const countedByPlace: readonly number[] = [WechatShareType.shareLev30, WechatShareType.shareLev60];

/** The rewards of a kind in their order. Each friend who reaches a level brings the next one, whatever the rows say. */
export function sharesOf(rows: readonly ShareRow[], kind: number): ShareRow[] {
  const own = rows.filter(({ type }) => type === kind).sort((a, b) => a.id - b.id);
  return countedByPlace.includes(kind) ? own.map((row, place) => ({ ...row, shareNum: place + 1 })) : own;
}

/** The first row tells what each friend gives, the others the levels that friends reach together. */
export const friendHelpRow = {
  id: int("序号"),
  /** How many friends of level 60 it takes. */
  playerNum: int("人数"),
  JL: pairs("属性"),
};
export type FriendHelpRow = RowFrom<typeof friendHelpRow>;

/** What friends of level 60 give to all heroes of the player who has invited them. */
export interface FriendHelp {
  /** What each of them gives. */
  each: readonly Pair[];
  level: number;
  /** What the level gives; before the first one, what that will give. */
  current: FriendHelpRow;
  next?: FriendHelpRow;
  /** All that counts now. */
  attributes: readonly Pair[];
}

export function friendHelp(rows: readonly FriendHelpRow[], friends: number): FriendHelp {
  const reached = rows.filter(({ playerNum }) => playerNum <= friends).length;
  const level = Math.max(reached - 1, 0);
  const current = rows[Math.max(level, 1)];
  const each = rows[0].JL;
  const together = each.map(({ type, value }) => ({ type, value: value * friends }));
  return {
    each,
    level,
    current,
    next: rows[reached],
    attributes: sumAttributes(together, level ? current.JL : []).filter(({ value }) => value),
  };
}
