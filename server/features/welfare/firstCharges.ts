import { stGetDailyChargePrize, stGetLuxuryChargePrize } from "#messages/codes";
import { bulletin, dailyRecord, feature, type Player, type Row, record, refuse, startOf, today } from "#server/feature";
import { recharged, rechargedToday } from "../recharge";

// ---- for a sum: a reward on each of the next days

/** The days on which he was there since he has reached a tier, and a bit for each claimed one. */
const luxury = record("luxuryCharge", (): Record<number, { days: number; claimed: number }> => ({}));

interface Tier {
  type: number;
  /** In ingots. */
  price: number;
  rows: readonly Row[];
}

function tiersOf({ world }: Player): Tier[] {
  const all = world.tables.get("mydb_HaoHuaShouChong_tbl").rows;
  const types = [...new Set(all.map(row => row.number("累充类型")))].sort((a, b) => a - b);
  return types.map(type => {
    const rows = all.filter(row => row.number("累充类型") === type);
    return { type, rows, price: rows[0].number("需求充值元宝数量") };
  });
}

const news = bulletin("13.43", player => ({
  infos: tiersOf(player).map(({ type, price, rows }) => {
    const { days = 0, claimed = 0 } = luxury.of(player)[type] ?? {};
    return { needyb: price, realyb: recharged.of(player).sum, logindays: Math.min(days, rows.length), bitlog: claimed };
  }),
}));

/** A tier begins with the day on which it is reached. */
function reachTiers(player: Player): void {
  const own = luxury.of(player);
  for (const { type, price } of tiersOf(player))
    if (recharged.of(player).sum >= price) own[type] ??= { days: 1, claimed: 0 };
  news.tellNews(player);
}

// ---- for what is recharged on a day

/** From this day of the server on, tiers go by weekdays. */
const FIRST_DAYS = 14;
const [BY_SERVER_DAY, BY_WEEKDAY] = [1, 2];

const daily = dailyRecord("dailyCharge", () => ({ claimed: 0 }));

/** The tiers of today that he has claimed, a bit for each. */
export const dailyClaims = (player: Player): number => daily.of(player).claimed;

function tierOfToday({ world }: Player, tier: number): Row | undefined {
  const isNew = world.openDays <= FIRST_DAYS;
  const type = isNew ? BY_SERVER_DAY : BY_WEEKDAY;
  const day = isNew ? world.openDays - 1 : new Date(startOf(today()) * 1000).getDay();
  const { rows } = world.tables.get("mydb_meirishouchong_tbl");
  return rows.find(row => row.number("类型") === type && row.number("时间要求") === day && row.number("档位") === tier);
}

/** Rewards for who recharges: once for a sum, and each day for that of the day. */
export const firstCharges = feature({
  enter: news.tell,
  hears(player, { name }) {
    if (name === "dayPlayed") for (const tier of Object.values(luxury.of(player))) tier.days++;
    if (name === "dayPlayed" || name === "recharge") player.atEnd(reachTiers);
  },

  "13.42"(player, { needyb, logindays }) {
    const { EC_SUCC, EC_BAG, EC_NODATA, EC_GET, EC_LOGIN } = stGetLuxuryChargePrize;
    const tier = tiersOf(player).find(({ price }) => price === needyb);
    const row = tier?.rows.find(row => row.number("累计登陆天数") === logindays);
    if (!tier || !row) refuse(EC_NODATA);
    const own = luxury.of(player)[tier.type];
    if (!own || own.days < logindays) refuse(EC_LOGIN);
    if (own.claimed & (1 << logindays)) refuse(EC_GET);
    own.claimed |= 1 << logindays;
    player.reward(row.pairs("奖励"), EC_BAG);
    return { code: EC_SUCC, parm1: own.claimed, parm2: needyb };
  },

  "13.44"(player, { index }) {
    const { EC_SUCC, EC_BAG, EC_NODATA, EC_GET, EC_YB } = stGetDailyChargePrize;
    const row = tierOfToday(player, index) ?? refuse(EC_NODATA);
    const own = daily.of(player);
    if (own.claimed & (1 << index)) refuse(EC_GET);
    if (rechargedToday(player) < row.number("需求元宝")) refuse(EC_YB);
    own.claimed |= 1 << index;
    player.reward(row.pairs("奖励"), EC_BAG);
    return { code: EC_SUCC, parm1: own.claimed };
  },
});
