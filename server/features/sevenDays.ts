import { readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { type DayGift, dayGift, giftsOfRound, isFinished } from "#client/gamePlay/rules/sevenDays";
import { pbGetQuotaShopPrize as codes } from "#messages/codes";
import { feature, type Player, type Result, record, refuse, seconds, sells } from "#server/feature";

declare global {
  interface Deeds {
    /** The pack of one of the seven days was bought. */
    dayPackBought: object;
  }
}

const TABLE = "mydb_QiTianHaoLi_tbl";
const DAYS = 7;

/** The seven days that run: their round, how often he came, a bit for each gift, and when he claimed the last one. */
const kept = record("sevenDays", () => ({ round: 0, days: 0, claimed: 0, time: 0 }));
/** The packs that he has bought, by their goods. */
const packs = record("sevenDayPacks", (): Record<number, number> => ({}));

/** The gifts of a round; without one, of that which runs. */
const giftsOf = (player: Player, round = kept.of(player).round): DayGift[] =>
  giftsOfRound(player.world.tables.get(TABLE).as(dayGift), round);

/** The round that he sees, and how often he came in it. */
function shownTo(player: Player): { round: number; days: number } {
  const own = kept.of(player);
  return isFinished(own, seconds()) ? { round: own.round - 1, days: DAYS } : own;
}

/** What the role's message tells of them. */
export function showDays(player: Player) {
  const { round, days, claimed, time } = kept.of(player);
  return { logindays: days, sevenpresentlog: claimed, getprizetime: time, sevenpresentround: round };
}

/** The packs of the days that he has bought, as the message of all packs tells them. */
export const paidDays = (player: Player) =>
  Object.entries(packs.of(player)).map(([goods, ntimes]) => ({ nrechargeid: Number(goods), ntimes, ntype: 0 }));

/** Gives the gift of a day, which goes by the pack of that day. After the last one seven others begin. */
export function claimDay(player: Player, goods: number): Result {
  const own = kept.of(player);
  const { day, rwd1 } = giftsOf(player).find(({ rechargeid }) => rechargeid === goods) ?? refuse(codes.EC_NODATA);
  if (player.level < player.world.tables.constant(constants.SEVEN_DAYS_LEVEL)) refuse(codes.EC_LEV);
  if (own.days < day) refuse(codes.EC_CONDI);
  if (own.claimed & (1 << day)) refuse(codes.EC_GET);
  player.reward(readPairs(rwd1), codes.EC_BAG);
  own.claimed |= 1 << day;
  own.time = seconds();
  if (giftsOf(player).every(gift => own.claimed & (1 << gift.day))) beginAgain(player);
  return { code: codes.EC_SUCC, parm1: own.claimed, parm2: own.time, parm3: goods, parm4: own.round };
}

/** The packs of the next round are there again, too. */
function beginAgain(player: Player): void {
  const own = kept.of(player);
  Object.assign(own, { round: own.round + 1, days: 0, claimed: 0 });
  for (const { rechargeid } of giftsOf(player)) delete packs.of(player)[rechargeid];
}

/** A gift for each of seven days on which a player comes, with a pack for money beside it. */
export const sevenDays = feature({
  hears(player, deed) {
    if (deed.name !== "dayPlayed") return;
    const own = kept.of(player);
    own.days = Math.min(own.days + 1, DAYS);
  },
  shop: sells({
    table: TABLE,
    goods: "充值类型id",
    things: "限时特惠奖励",
    name: () => "七日特惠",
    isOpen(player, row) {
      const { rechargeid: goods, day } = row.as(dayGift);
      const { round, days } = shownTo(player);
      const isReached = days >= day && giftsOf(player, round).some(({ rechargeid }) => rechargeid === goods);
      return (
        isReached &&
        player.level >= player.world.tables.constant(constants.SEVEN_DAYS_PACK_LEVEL) &&
        !packs.of(player)[goods]
      );
    },
    sold(player, row) {
      const { rechargeid: goods } = row.as(dayGift);
      packs.of(player)[goods] = (packs.of(player)[goods] ?? 0) + 1;
      player.did("dayPackBought");
    },
  }),
});
