import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { readPairs } from "#client/game/resource/format/lists";
import { formatDate } from "#client/game/resource/format/times";
import type { Item, ItemRecord, Known } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { constants } from "#client/gamePlay/rules/constants";
import { TreasuryLog } from "#client/gamePlay/rules/guildTables";
import { by, equipRank, propRank, type Rank } from "../../bags/itemOrders";
import { ItemType } from "../../item/ItemType";
import { QualityType } from "../../item/QualityType";

// What the screens of the treasury have in common: the categories of things, what these cost, and the lines of the log.

/** What is done with a thing that the player taps. */
export const Mode = { PUT_IN: 2, TAKE_OUT: 3 } as const;

/** A thing that can go into the treasury or come out of it. */
export type TreasuryItem = Known<ItemRecord> & { clanType: number };

/** A kind of thing that lies there. */
export interface TreasuryEntry extends TreasuryItem {
  /** The moment when the item goes, in seconds. */
  endtick: number;
  /** How many lie there. */
  num: number;
}

interface Category {
  holds(item: Known<ItemRecord>): boolean;
  rank: Rank<Item>;
  /** The constant that tells how many kinds of such things find room. */
  room: number;
}

/** By the tabs of both screens: things, equipment, and hero fragments. */
export const categories: readonly Category[] = [
  { holds: ItemType.isProp, rank: propRank, room: constants.TREASURY_PROPS },
  { holds: item => ItemType.isEquip(item), rank: equipRank, room: constants.TREASURY_GEAR },
  {
    holds: ItemType.isCardFragment,
    rank: ({ baseInfo }) => [-baseInfo.quality],
    room: constants.TREASURY_FRAGMENTS,
  },
];

/** The tab of hero fragments, which don't lie in the bag. */
export const FRAGMENTS = 2;

/** The items of a tab, in its order. */
export function pick<Thing extends Known<ItemRecord>>(things: Iterable<Thing>, tab: number): Thing[] {
  const { holds, rank } = categories[tab];
  const order = by(rank);
  return [...things].filter(holds).sort((one, other) => order(one as unknown as Item, other as unknown as Item));
}

/** What a unit of a thing brings or costs. */
export function priceOf({ baseInfo }: Known<ItemRecord>, mode: number): { coin: number; amount: number } {
  const [price] = readPairs(mode === Mode.PUT_IN ? baseInfo.treasuryAcquire : baseInfo.treasuryConsume);
  return { coin: price?.type ?? 0, amount: price?.value ?? 0 };
}

export const meritOfPlayer = (): number => world.data.wealth.getNumByType(WealthType.CLAN_GONGXUN);

/** How often the player can still put something in today. */
export function tellPutsLeft(): string {
  const most = QueryTools.getConstant(constants.TREASURY_GIFTS);
  return `放入次数：${most - world.data.wealth.getNumByType(WealthType.CLAN_CTDAYTIMES)}/${most}`;
}

// ---- the log

const { SYS, END, PUTIN, GETOUT, GUILDWAR } = TreasuryLog;

/** What stands before and behind the thing, by the kinds of records. */
const words: { readonly [kind: number]: (player: string) => readonly [before: string, behind?: string] } = {
  [SYS]: () => [" 系统赠送"],
  [END]: () => ["&nbsp;", "已过期下架"],
  [PUTIN]: player => [` ${player}放入`],
  [GETOUT]: player => [` ${player}取出`],
  [GUILDWAR]: () => [" 家族联赛战利品获得"],
};

/** A record as a line; empty for one of an unknown kind. The colours depend on the ground. */
export function lineOf(
  { logtype, itemid, itemnum, logtime, playername }: netData.pbClanTreasuryLog,
  plain: string,
  colorOf: (quality: number) => string,
): string {
  const text = words[logtype]?.(playername);
  if (!text) return "";
  const [before, behind = ""] = text;
  const { name, quality } = QueryTools.readItemTemplate({ dwBaseId: itemid }).baseInfo;
  const thing = RTTool.cStr(`${name}*${itemnum}`, colorOf(quality), 22);
  const rest = behind && RTTool.cStr(behind, plain, 22);
  return RTTool.cStr(formatDate(logtime, "[hh]:[mm]") + before, plain, 22) + thing + rest;
}

export const newestFirst = (
  one: Pick<netData.pbClanTreasuryLog, "logtime">,
  other: Pick<netData.pbClanTreasuryLog, "logtime">,
): number => other.logtime - one.logtime;

export const onParchment = { plain: "#87655e", colorOf: QualityType.getDeepColor };
export const onDark = { plain: "#c5c5c5", colorOf: QualityType.getColor };
