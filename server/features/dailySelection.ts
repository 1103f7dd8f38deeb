import { inSeconds } from "#client/game/resource/format/times";
import { picksOf } from "#client/gamePlay/rules/dailyPicks";
import { mallLevels, PRIVILEGES } from "#client/gamePlay/rules/privilegeMall";
import { pbGetVipDaily, stBuyDailyCollection } from "#messages/codes";
import {
  appointment,
  bulletin,
  dailyRecord,
  feature,
  type Player,
  type Row,
  record,
  refuse,
  seconds,
  sells,
  startOf,
  today,
  WealthType,
} from "#server/feature";
import { vipGift } from "./role";
import { vipRow } from "./vip";

declare global {
  interface Deeds {
    /** A pack of the daily selection was bought. */
    packBought: { pack: number };
  }
}

/** How often a player has bought each pack of today. */
const todays = dailyRecord("picks", (): Record<number, number> => ({}));
/** How often a player has bought each pack of privileges. */
const kept = record("dailySelection", (): Record<number, number> => ({}));
/** The ends of privileges that don't last for ever, in seconds. */
const ends = record("privileges", (): Record<number, number> => ({}));

const FOR_EVER = -1;
const { day } = inSeconds;

/** What the packs of the privilege mall give more of, as the column 激活特权 numbers it. */
export const MallPrivilege = {
  QUICK_HUNT: 0,
  LEGENDARY_ORDER: 1,
  MYTHICAL_ORDER: 2,
  QUICK_HUNT_PAID: 5,
  FACTION_TOWER: 6,
  FACTION_TOWER_PAID: 7,
  OFFERING_PAID_REFRESHES: 8,
  OFFERING_REFRESHES: 9,
} as const;

const endOf = (player: Player, pack: number): number => ends.of(player)[pack] ?? FOR_EVER;

export const ownsPack = (player: Player, pack: number): boolean =>
  kept.of(player)[pack] > 0 && (endOf(player, pack) === FOR_EVER || endOf(player, pack) > seconds());

const privilegesOf = (player: Player): Row[] =>
  player.world.tables.get("mydb_tequanshangcheng_tbl").rows.filter(row => ownsPack(player, row.number("礼包id")));

/** How much more a player has by the packs that he owns. */
export const mallBonus = (player: Player, privilege: number): number =>
  privilegesOf(player)
    .flatMap(row => row.pairs("激活特权"))
    .reduce((sum, { type, value }) => sum + (type === privilege ? value : 0), 0);

const packs = bulletin("13.35", player => ({
  infos: Object.entries({ ...kept.of(player), ...todays.of(player) }).map(([pack, itemcount]) => ({
    itemid: Number(pack),
    itemcount,
    endtime: endOf(player, Number(pack)),
  })),
}));
const privileges = bulletin("28.56", player => ({
  infos: privilegesOf(player).map(row => {
    const pack = row.number("礼包id");
    // here the end has no sign
    return { tequanmallid: pack, endtime: endOf(player, pack) >>> 0 };
  }),
}));

function tellAll(player: Player): void {
  packs.tell(player);
  privileges.tell(player);
}

const packEnds = appointment("packEnds", tellAll);

/** The packs of today; the last one holds all others. */
function picks({ world }: Player): Row[] {
  const { type, day } = picksOf(world.openDays, new Date(startOf(today()) * 1000).getDay());
  const { rows } = world.tables.get("mydb_meirijingxuan_tbl");
  return rows.filter(row => row.number("类型") === type && row.number("天数") === day);
}

const isLeft = (player: Player, row: Row): boolean =>
  (todays.of(player)[row.number("序号")] ?? 0) < row.number("限购次数");

/** Whether his level is high enough for a pack of the mall. */
function isListed({ world: { tables }, level }: Player, pack: Row): boolean {
  const packs = tables.get("mydb_meirijingxuan_tbl").rows.filter(row => row.number("类型") === PRIVILEGES);
  const constant = mallLevels[packs.indexOf(pack)];
  return constant !== undefined && tables.constant(constant) <= level;
}

/** Whether a player can buy a row now: a privilege when he doesn't have it, and a pack on its day, while it is there. */
function isFor(player: Player, row: Row): boolean {
  if (row.number("类型") === PRIVILEGES) return isListed(player, row) && !ownsPack(player, row.number("序号"));
  const all = picks(player);
  const wanted = row === all.at(-1) ? all : [row];
  const isOffered = all.includes(row) && row.number("需求vip") <= player.vipLevel;
  return isOffered && wanted.every(pack => isLeft(player, pack));
}

function add(player: Player, row: Row): void {
  if (row.number("类型") === PRIVILEGES) addPrivilege(player, row);
  else countPick(player, row);
  tellAll(player);
  player.did("packBought", 1, { pack: row.number("序号") });
}

function addPrivilege(player: Player, row: Row): void {
  const pack = row.number("序号");
  const days = row.number("天数");
  if (days) {
    // who pays for it twice has it longer
    const end = Math.max(seconds(), endOf(player, pack)) + days * day;
    ends.of(player)[pack] = end;
    packEnds.set(player, end, { pack });
  }
  const own = kept.of(player);
  own[pack] = (own[pack] ?? 0) + 1;
}

/** Who buys all packs of a day has each of them. */
function countPick(player: Player, row: Row): void {
  const all = picks(player);
  const own = todays.of(player);
  for (const pack of row === all.at(-1) ? all : [row]) {
    const index = pack.number("序号");
    own[index] = (own[index] ?? 0) + 1;
  }
}

/** Packs that are picked out for players, and those of the privilege mall. */
export const dailySelection = feature({
  enter: tellAll,
  midnight: tellAll,
  shop: sells({
    table: "mydb_meirijingxuan_tbl",
    goods: "充值档位",
    things: "礼包奖励",
    name: "礼包名称",
    isOpen: isFor,
    sold: add,
  }),

  "13.34"(player) {
    const own = vipGift.of(player);
    const { vipLevel } = player;
    if (!vipLevel) refuse(pbGetVipDaily.EC_ETC);
    if (own.level) refuse(pbGetVipDaily.EC_GET);
    player.reward(vipRow(player)?.pairs("每日福利") ?? [], pbGetVipDaily.EC_BAG);
    own.level = vipLevel;
    return pbGetVipDaily.EC_SUCC;
  },

  "13.48"(player, { index }) {
    const { EC_SUCC, EC_NODATA, EC_GET, EC_YB, EC_ETC } = stBuyDailyCollection;
    const row = player.world.tables.get("mydb_meirijingxuan_tbl").find(index) ?? refuse(EC_NODATA);
    if (row.number("类型") !== PRIVILEGES || row.number("充值档位")) refuse(EC_NODATA);
    if (!isFor(player, row)) refuse(EC_GET);
    if (!player.wallet.spend(WealthType.YB, row.number("现价"))) refuse(EC_YB);
    player.reward(row.pairs("礼包奖励"), EC_ETC);
    add(player, row);
    return EC_SUCC;
  },
});
