import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { huntFind, huntPrize, isClaimed, progressOf } from "#client/gamePlay/rules/treasureHunts";
import { emGumuxunbaoRet as codes, stQueryDoGumuxunbao } from "#messages/codes";
import {
  answeredAs,
  bulletin,
  dailyRecord,
  draw,
  feature,
  type Player,
  pick,
  type Result,
  record,
  refuse,
  WealthType,
} from "#server/feature";
import { gainPurchase } from "../draws/draws";
import { isOpen } from "../functions";
import { thingsIn } from "./packages";

/** A place to hunt at: the function that opens it, how a full bag is refused there, and its constants. */
interface Place {
  functionId: number;
  full: number;
  token: number;
  /** How many hunts ingots may pay for a day. */
  ingotHunts: number;
}

const places: { readonly [type: number]: Place | undefined } = {
  1: {
    functionId: functions.CURIOTREA,
    full: codes.EC_BAGFULL_C,
    token: constants.TOMB_TOKEN,
    ingotHunts: constants.TOMB_HUNTS,
  },
  2: {
    functionId: functions.GEM_INS,
    full: codes.EC_BAGFULL_B,
    token: constants.DRAGON_TOKEN,
    ingotHunts: constants.DRAGON_HUNTS,
  },
};
const types = Object.keys(places).map(Number);
/** The constant with the free hunts of a day. */
const FREE = 576;
/** Every so many hunts there is a better one. */
const BETTER = 10;
/** All that comes of a request comes under one number. */
const RESULT = "3.180";

/** All hunts of a kind, the claimed prizes of this cycle, a bit for each, and the cycles before. */
const kept = record("treasureHunts", () => ({}) as Record<number, { hunts: number; claimed: number; cycles: number }>);
const todays = dailyRecord("todaysHunts", () => ({}) as Record<number, { free: number; ingots: number }>);

const huntsOf = (player: Player, type: number) => (kept.of(player)[type] ??= { hunts: 0, claimed: 0, cycles: 0 });
const todayOf = (player: Player, type: number) => (todays.of(player)[type] ??= { free: 0, ingots: 0 });

function show(player: Player, type: number) {
  const { hunts: nVal, claimed: nPrizeBit, cycles: nPrizeReset } = huntsOf(player, type);
  const { free: nDailyFree, ingots: nDailyRes } = todayOf(player, type);
  return { nType: type, nVal, nPrizeBit, nDailyFree, nDailyRes, nPrizeReset };
}

/** Both hunts, always: one that is missing would count as free. */
const news = bulletin(RESULT, player => ({ _infos: types.map(type => show(player, type)) }));

function placeOf(player: Player, type: number): Place {
  const place = places[type] ?? refuse(codes.EC_NONE);
  if (!isOpen(player, place.functionId)) refuse(codes.EC_FUNC);
  return place;
}

function pay(player: Player, type: number, count: number, { token, ingotHunts }: Place): void {
  const { tables } = player.world;
  const today = todayOf(player, type);
  if (count === 1 && today.free < tables.constant(FREE)) {
    today.free++;
    return;
  }
  if (player.bag.take(tables.constant(token), count)) return;
  today.ingots += count;
  if (today.ingots > tables.constant(ingotHunts)) refuse(codes.EC_YB_MAX);
  if (!player.wallet.spend(WealthType.YB, tables.constant(constants.TREASURE_HUNT) * count)) refuse(codes.EC_RES);
  gainPurchase(player, count);
}

/** Whatever can come has to find room: whoever asked that afterwards would let a full bag choose. */
function checkRoom(player: Player, things: readonly Pair[], count: number, full: number): void {
  for (const { type, value } of things) {
    const most = [{ type, value: value * count }];
    if (!player.bag.fits(most)) refuse(codes.EC_BAGFULL);
    if (!player.fits(most)) refuse(full);
  }
}

function hunt(player: Player, type: number, count: number): Result {
  const place = placeOf(player, type);
  if (count !== stQueryDoGumuxunbao.EN_ONE && count !== stQueryDoGumuxunbao.EN_TEN) refuse(codes.EC_TYPE);
  const { world } = player;
  const finds = world.tables
    .get("mydb_xunbao_tbl")
    .as(huntFind)
    .filter(find => find.type === type)
    .map(find => ({ ...find, things: thingsIn(world, find.group) }));
  const all = finds.flatMap(({ things }) => things);
  checkRoom(player, all, count, place.full);
  pay(player, type, count, place);
  const kept = huntsOf(player, type);
  const found = Array.from({ length: count }, () => {
    const isBetter = ++kept.hunts % BETTER === 0;
    return pick(draw(finds, ({ per, cheatPer }) => (isBetter ? cheatPer : per)).things);
  });
  player.gain(found);
  player.did("treasureHunt", count);
  player.atEnd(news.tell);
  return { code: codes.EC_SUCC, items: found.flatMap(thing => player.asItems([thing])) };
}

function claim(player: Player, type: number, order: number): Result {
  placeOf(player, type);
  const prizes = player.world.tables
    .get("mydb_xunbaojifen_tbl")
    .as(huntPrize)
    .filter(prize => prize.type === type);
  const prize = prizes.find(prize => prize.order === order) ?? refuse(codes.EC_NONE);
  const state = show(player, type);
  if (isClaimed(state, prize)) refuse(codes.EC_DONE);
  if (progressOf(state, prizes) < prize.cnt) refuse(codes.EC_VAL);
  const things = readPairs(prize.item);
  player.gain(things, codes.EC_BAGFULL);
  const kept = huntsOf(player, type);
  kept.claimed |= 1 << order;
  if (prizes.every(prize => isClaimed({ ...state, nPrizeBit: kept.claimed }, prize)))
    Object.assign(kept, { claimed: 0, cycles: kept.cycles + 1 });
  player.atEnd(news.tell);
  return { code: codes.EC_SUCC, items: player.asItems(things) };
}

/** Hunts in the tomb and for the golden dragon: one a day is free, tokens pay for others, and ingots for those without. */
export const treasureHunts = feature({
  enter: news.tell,
  midnight: news.tell,
  "3.181": answeredAs(RESULT, (player, { nType, nNum }) => hunt(player, nType, nNum)),
  "3.182": answeredAs(RESULT, (player, { nType, nPos }) => claim(player, nType, nPos)),
});
