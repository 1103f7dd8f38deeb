import { multiply, type Pair } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { TreasuryLog } from "#client/gamePlay/rules/guildTables";
import { pbClanTreasuryGetItem, pbClanTreasuryGiveItem } from "#messages/codes";
import {
  dailyRecord,
  draw,
  feature,
  happens,
  type Player,
  pick,
  type Row,
  record,
  refuseBy,
  seconds,
  WealthType,
  type World,
  weeklyRecord,
} from "#server/feature";
import { fragments } from "../bag";
import { isOpen } from "../functions";
import { Guild, type Member, memberOf } from "./Guild";
import { pastime } from "./living";

const { SYS, END, PUTIN, GETOUT, GUILDWAR } = TreasuryLog;

/** So long things lie there, from when some of their kind came last. */
const LASTING = 7 * inSeconds.day;
/** So much of the log is kept. */
const MOST_LINES = 100;

interface Line {
  reason: number;
  item: number;
  count: number;
  time: number;
  role?: number;
}

const kept = record("guildTreasury", () => ({
  /** By the ids of the items. */
  stock: {} as Record<number, { count: number; end: number }>,
  log: [] as Line[],
}));
const gifts = weeklyRecord("treasuryGifts", () => ({ given: false }));
/** How often a player has put something in today; his wallet shows it. */
const today = dailyRecord("treasuryPuts", () => ({ count: 0 }));

// ---- what lies there

function write(guild: Guild, line: Line): void {
  const { log } = kept.of(guild);
  log.push(line);
  log.splice(0, log.length - MOST_LINES);
}

/** The treasury as it is now: old things are gone, and each week the game adds some. */
function treasuryOf(guild: Guild) {
  const own = kept.of(guild);
  for (const [id, { count, end }] of Object.entries(own.stock)) {
    if (end > seconds()) continue;
    delete own.stock[Number(id)];
    if (count) write(guild, { reason: END, item: Number(id), count, time: end });
  }
  const week = gifts.of(guild);
  if (!week.given) {
    week.given = true;
    const row = draw(guild.world.tables.get("mydb_server_treasuryGifts").rows, row => row.number("权重"));
    add(guild, row?.pairs("道具") ?? [], SYS);
  }
  return own;
}

/** Puts things into a guild's treasury, whether or not there is room. */
function add(guild: Guild, things: readonly Pair[], reason: number, role?: number): void {
  const { stock } = kept.of(guild);
  for (const { type, value } of things) {
    stock[type] = { count: (stock[type]?.count ?? 0) + value, end: seconds() + LASTING };
    write(guild, { reason, item: type, count: value, time: seconds(), role });
  }
}

/** The same for what a guild has won in the war. */
export function enrich(guild: Guild, things: readonly Pair[]): void {
  treasuryOf(guild);
  add(guild, things, GUILDWAR);
  tellOthers(guild);
}

const entryOf = (guild: Guild, itmeid: number): netData.Body<netData.pbClanTreasuryItem> => {
  const { count, end } = kept.of(guild).stock[itmeid];
  return { itmeid, itemnum: count, endtick: end };
};

/** The kinds of things that lie there, by their ids. */
const kindsIn = (guild: Guild): number[] =>
  Object.entries(treasuryOf(guild).stock).flatMap(([id, { count }]) => (count ? Number(id) : []));

const showStock = (guild: Guild) => ({ iteminfos: kindsIn(guild).map(id => entryOf(guild, id)) });

const showLog = (guild: Guild) => ({
  loginfos: treasuryOf(guild).log.map(({ reason, item, count, time, role }) => ({
    logtype: reason,
    itemid: item,
    itemnum: count,
    logtime: time,
    playername: role ? guild.world.player(role)!.role.name : "",
  })),
});

/** Members who look at the treasury see what others do there; `doer` knows it from his answer. */
function tellOthers(guild: Guild, doer?: Player): void {
  const others = guild.present().filter(player => player !== doer);
  guild.world.sendToAll(others, "6.127", showStock(guild));
  guild.world.sendToAll(others, "6.128", showLog(guild));
}

// ---- what may lie there

const itemOf = ({ tables }: World, id: number): Row | undefined => tables.get("mydb_item_base_tbl_utf8").find(id);

const [GEAR, FRAGMENT] = [1, 19];

/** The constant that tells how many kinds of things like this one find room. */
function roomFor(item?: Row): number {
  const type = item?.number("类型");
  if (type === GEAR) return constants.TREASURY_GEAR;
  return type === FRAGMENT ? constants.TREASURY_FRAGMENTS : constants.TREASURY_PROPS;
}

function isFull(guild: Guild, id: number): boolean {
  const { world } = guild;
  const room = roomFor(itemOf(world, id));
  const kinds = kindsIn(guild).filter(other => roomFor(itemOf(world, other)) === room);
  return !kinds.includes(id) && kinds.length >= world.tables.constant(room);
}

/** Takes them from a player; false when he doesn't have so many that nobody has worked on. */
function takeFrom(player: Player, item: Row, id: number, count: number): boolean {
  if (item.number("类型") !== FRAGMENT) return player.bag.take(id, count);
  const owned = fragments.of(player);
  const finalcount = (owned[id] ?? 0) - count;
  if (finalcount < 0) return false;
  owned[id] = finalcount;
  player.send("3.42", { pieceid: id, finalcount });
  return true;
}

const isNew = ({ world }: Player, { joined }: Member): boolean =>
  seconds() - joined < world.tables.constant(constants.TREASURY_DAYS) * inSeconds.day;

/** His wallet tells how often he has put something in today. */
const countToday = (player: Player): void => player.wallet.set(WealthType.CLAN_CTDAYTIMES, today.of(player).count);

/** Roles that nobody plays take something now and then, and put other things in its place. */
pastime((member, guild) => {
  if (!happens(0.02)) return;
  const { stock } = treasuryOf(guild);
  const units = Object.keys(stock)
    .map(id => ({ id: Number(id), unit: itemOf(guild.world, Number(id))!.number("宝库单位数量") }))
    .filter(({ id, unit }) => unit && stock[id].count > unit);
  if (!units.length) return;
  const [taken, given] = [pick(units), pick(units)];
  stock[taken.id].count -= taken.unit;
  write(guild, { reason: GETOUT, item: taken.id, count: taken.unit, time: seconds(), role: member.id });
  add(guild, [{ type: given.id, value: given.unit }], PUTIN, member.id);
});

/** Things that all members share: who puts some in earns merit, and who takes some out pays with it. */
export const guildTreasury = feature({
  enter(player) {
    countToday(player);
    // the role's own values leave it out
    const finalValue = today.of(player).count;
    if (finalValue) player.send("2.2", { type: WealthType.CLAN_CTDAYTIMES, changed: 0, finalValue });
  },
  midnight: countToday,

  "6.127"(player) {
    const guild = Guild.of(player);
    player.send("6.127", guild ? showStock(guild) : {});
  },
  "6.128"(player) {
    const guild = Guild.of(player);
    player.send("6.128", guild ? showLog(guild) : {});
  },

  "6.125"(player, { itemid, itemnum }) {
    const codes = pbClanTreasuryGiveItem;
    const refuse = (errcode: number) => refuseBy("6.125", { itemid, itemnum, errcode });
    const { tables } = player.world;
    const guild = Guild.of(player) ?? refuse(codes.EC_ETC);
    if (!isOpen(player, functions.CLANTREASURY)) refuse(codes.EC_FUNC);
    if (isNew(player, memberOf(player)!)) refuse(codes.EC_JOINTIME);
    const own = today.of(player);
    if (own.count >= tables.constant(constants.TREASURY_GIFTS)) refuse(codes.EC_NOTIMES);
    const item = itemOf(player.world, itemid) ?? refuse(codes.EC_CANT);
    const unit = item.number("宝库单位数量") || refuse(codes.EC_CANT);
    const units = itemnum / unit;
    if (!Number.isInteger(units) || units < 1 || units > tables.constant(constants.TREASURY_UNITS))
      refuse(codes.EC_WRONGNUM);
    if (isFull(guild, itemid)) refuse(codes.EC_FULL);
    if (!takeFrom(player, item, itemid, itemnum)) refuse(codes.EC_NOITEM);
    own.count++;
    countToday(player);
    player.gain(multiply(item.pairs("宝库放入获得"), units));
    add(guild, [{ type: itemid, value: itemnum }], PUTIN, player.id);
    player.send("6.125", { itemid, itemnum, errcode: codes.EC_SUCC, iteminfo: entryOf(guild, itemid) });
    player.send("6.128", showLog(guild));
    tellOthers(guild, player);
  },

  "6.126"(player, { itemid, itemnum }) {
    const codes = pbClanTreasuryGetItem;
    const refuse = (errcode: number) => refuseBy("6.126", { itemid, itemnum, errcode });
    const guild = Guild.of(player) ?? refuse(codes.EC_ETC);
    if (!isOpen(player, functions.CLANTREASURY)) refuse(codes.EC_FUNC);
    if (isNew(player, memberOf(player)!)) refuse(codes.EC_JOINTIME);
    const entry = treasuryOf(guild).stock[itemid] ?? refuse(codes.EC_CANT);
    const item = itemOf(player.world, itemid)!;
    const units = itemnum / item.number("宝库单位数量");
    if (!Number.isInteger(units) || units < 1) refuse(codes.EC_WRONGNUM);
    if (entry.count < itemnum) refuse(codes.EC_NOENOUGH);
    const things = [{ type: itemid, value: itemnum }];
    if (!player.fits(things)) refuse(codes.EC_NOPACK);
    const price = multiply(item.pairs("宝库取出消耗"), units);
    if (!player.has(price)) refuse(codes.EC_NORES);
    player.pay(price, codes.EC_NORES);
    entry.count -= itemnum;
    write(guild, { reason: GETOUT, item: itemid, count: itemnum, time: seconds(), role: player.id });
    player.reward(things);
    player.send("6.126", { itemid, itemnum, errcode: codes.EC_SUCC, iteminfo: entryOf(guild, itemid) });
    player.send("6.128", showLog(guild));
    tellOthers(guild, player);
  },
});
