import { readPairs } from "#client/game/resource/format/lists";
import { functions } from "#client/gamePlay/rules/functions";
import { type ReturningRow, returningPages, returningRow } from "#client/gamePlay/rules/returning";
import { stOAReturnGetPrize as codes } from "#messages/codes";
import {
  bulletin,
  countedStartOf,
  feature,
  type Player,
  record,
  refuseBy,
  sells,
  today,
  WealthType,
  type World,
} from "#server/feature";
import { isOpen } from "../../functions";
import { pass } from "../../passes";
import { passTasks } from "../../timedPasses";
import { offerPacks } from "../packs";

const TABLE = "mydb_huiguihuodong_tbl";
const PASS = 8;
/** The family of the pass's tasks. */
const TASKS = 78;
/** Whoever has been away for so many days is welcomed, once in so many. */
const AWAY = 7;
const PAUSE = 30;
/** Before this level there is little to come back to. */
const LEVEL = 15;

const { LOGIN, HUOYUE, SHOP, ZL } = returningPages;
const pages = Object.values(returningPages);

const kept = record("returning", () => ({
  /** The day on which he came back, 0 for never. */
  begin: 0,
  /** Days in the game and activity points since then. */
  days: 0,
  points: 0,
  /** How often he has had each row, and the day on which that began. */
  claims: {} as Record<number, { since: number; count: number }>,
}));

const rowsOf = ({ tables }: World, page: number): ReturningRow[] =>
  tables
    .get(TABLE)
    .as(returningRow)
    .filter(({ type }) => type === page);

/** The day on which a page began that is there for him now. */
function beginOf(player: Player, page: number): number | undefined {
  const { begin } = kept.seenOf(player);
  return begin && today() < begin + rowsOf(player.world, page)[0].stayTime ? begin : undefined;
}

const runs = (player: Player, page: number): boolean => beginOf(player, page) !== undefined;

/** A player is back. */
function welcome(player: Player, missed: number): void {
  const last = kept.of(player);
  if (missed < AWAY || today() - last.begin < PAUSE) return;
  if (player.level < LEVEL || !isOpen(player, functions.PLAYERREGRESSION)) return;
  Object.assign(last, { begin: today(), days: 0, points: 0, claims: {} });
}

function claimsOf(player: Player, { index, reset }: ReturningRow): { count: number } {
  const { begin, claims } = kept.of(player);
  const since = reset ? today() : begin;
  if (claims[index]?.since !== since) claims[index] = { since, count: 0 };
  return claims[index];
}

const isUsedUp = (player: Player, row: ReturningRow): boolean =>
  row.limitCnt > 0 && claimsOf(player, row).count >= row.limitCnt;

/** How far he is with what the rows of a page ask for. */
function progressOf(player: Player, page: number): number {
  const { days, points } = kept.seenOf(player);
  return page === LOGIN ? days : page === HUOYUE ? points : 0;
}

const isReached = (player: Player, { type, param1 }: ReturningRow): boolean => progressOf(player, type) >= param1;
const isSold = ({ recId }: ReturningRow): boolean => Number(recId) > 0;

/** Goods don't call, and those of the pass the client knows by itself. */
const hasDot = (player: Player, page: number): boolean =>
  (page === LOGIN || page === HUOYUE) &&
  rowsOf(player.world, page).some(row => !isSold(row) && isReached(player, row) && !isUsedUp(player, row));

const news = bulletin("28.129", player => {
  const reddot = pages.map(page => {
    const isopen = runs(player, page);
    return { subid: page, isopen: Number(isopen), hasdot: Number(isopen && hasDot(player, page)) };
  });
  return { isopen: reddot.some(({ isopen }) => isopen), reddot };
});

function showPage(player: Player, type: number): void {
  const used = rowsOf(player.world, type).filter(row => isUsedUp(player, row));
  player.send("28.130", {
    type,
    prizeone: used.reduce((bits, { subID }) => bits | (1 << (subID - 1)), 0),
    starttime: countedStartOf(kept.seenOf(player).begin),
    value: progressOf(player, type),
  });
}

/** The player has had a row. The page reads only its own message, and knows its dot better than the list does. */
function count(player: Player, row: ReturningRow): void {
  claimsOf(player, row).count++;
  news.tellNews(player);
  showPage(player, row.type);
}

pass({
  type: PASS,
  points: WealthType.PLAYER_ZL,
  stage(player) {
    const begin = beginOf(player, ZL);
    if (!begin) return undefined;
    return { step: 1, begin, end: begin + rowsOf(player.world, ZL)[0].stayTime };
  },
});

passTasks({ tasks: TASKS, list: "info3", begin: player => beginOf(player, ZL) });

offerPacks(player => {
  const since = beginOf(player, SHOP);
  if (!since) return undefined;
  return { packs: rowsOf(player.world, SHOP)[0].desc.split("|").map(Number), since };
});

/** Players who come back after a while are welcomed with gifts, chests, packs and a pass of their own. */
export const returning = feature({
  enter: news.tell,
  midnight: player => player.atEnd(news.tellNews),

  hears(player, { name, count }) {
    if (name === "returned") welcome(player, count);
    if (name === "dayPlayed" && runs(player, LOGIN)) kept.of(player).days += count;
    if (name !== "activityPoints" || !runs(player, HUOYUE)) return;
    kept.of(player).points += count;
    player.atEnd(news.tellNews);
  },

  shop: sells({
    table: TABLE,
    goods: "充值编号",
    things: "奖励",
    name: "名称",
    isSpare: (player, row) => isUsedUp(player, row.as(returningRow)),
    isOpen(player, cells) {
      const row = cells.as(returningRow);
      return runs(player, row.type) && isReached(player, row);
    },
    sold: (player, row) => count(player, row.as(returningRow)),
  }),

  "28.130": (player, { type }) => showPage(player, type),

  "28.131"(player, { index, type }) {
    const refuse = (errcode: number) => refuseBy("28.131", { index, type, errcode });
    const row = rowsOf(player.world, type).find(row => row.index === index) ?? refuse(codes.ER_EXIST);
    if (isSold(row) || !row.rwd) refuse(codes.ER_EXIST);
    if (!runs(player, type)) refuse(codes.ER_OPEN);
    if (isUsedUp(player, row)) refuse(codes.ER_FALSE);
    // points of the pass are sold for ingots
    const isPaid = type === ZL ? player.wallet.spend(WealthType.YB, row.param1) : isReached(player, row);
    if (!isPaid) refuse(codes.ER_FALSE);
    player.send("28.131", { index, type, errcode: codes.ER_SUCC });
    player.reward(readPairs(row.rwd));
    count(player, row);
  },
});
