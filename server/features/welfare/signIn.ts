import { functions } from "#client/gamePlay/rules/functions";
import { pbSignInGetPrize as codes } from "#messages/codes";
import { bulletin, feature, type Player, type Row, record, refuse, startOf, today } from "#server/feature";
import { isOpen } from "../functions";
import { rechargedToday } from "../recharge";

/** Who was away for so many days comes in another month, even if it has the same number. */
const LONGEST_MONTH = 31;

/** A player's month: how often he came, when last, and a bit for each of these days in every log. */
const kept = record("signIn", () => ({ month: 0, days: 0, lastDay: 0, claimed: 0, recharged: 0, claimedAgain: 0 }));

/** The calendar's month, counted from 1. */
const thisMonth = (): number => new Date(startOf(today()) * 1000).getMonth() + 1;

/** The player's state of this month; each one begins without anything. */
function monthOf(player: Player) {
  const own = kept.of(player);
  const month = thisMonth();
  const isOver = own.month !== month || today() - own.lastDay >= LONGEST_MONTH;
  if (isOver) Object.assign(own, { month, days: 0, claimed: 0, recharged: 0, claimedAgain: 0 });
  return own;
}

const bitOf = (day: number): number => 2 ** day;
const hasBit = (log: number, day: number): boolean => Math.floor(log / bitOf(day)) % 2 === 1;

const rowOf = ({ world }: Player, day: number): Row | undefined => world.tables.get("mydb_qdjiangli_tbl").find(day);

const news = bulletin("13.19", player => {
  const { days, claimed, recharged, claimedAgain } = monthOf(player);
  return {
    monthlogindays: days,
    signinprizelog: claimed,
    signinrechargelog: recharged,
    signinrechargeprizelog: claimedAgain,
  };
});

/** Marks today when enough was paid; who pays without having come today has no day for it. */
function countPayment(player: Player): void {
  const own = monthOf(player);
  const row = rowOf(player, own.days);
  const isEnough = row && rechargedToday(player) >= row.number("保底充值金额(元宝)");
  if (isEnough && own.lastDay === today() && !hasBit(own.recharged, own.days)) own.recharged += bitOf(own.days);
  news.tellNews(player);
}

/** A reward for each day of the month on which a player comes, and the same once more when he recharges then. */
export const signIn = feature({
  enter: news.tell,
  hears(player, { name }) {
    if (name === "dayPlayed") {
      const own = monthOf(player);
      own.days++;
      own.lastDay = today();
    }
    if (name === "dayPlayed" || name === "recharge") player.atEnd(countPayment);
  },

  "13.18"(player, { type, days }) {
    if (!isOpen(player, functions.SIGN)) refuse(codes.EC_OPEN);
    const own = monthOf(player);
    const row = rowOf(player, days) ?? refuse(codes.EC_NO);
    if (type !== codes.NORMAL && type !== codes.RECHARGE) refuse(codes.EC_ETC);
    const log = type === codes.NORMAL ? "claimed" : "claimedAgain";
    const isReached = type === codes.NORMAL ? days <= own.days : hasBit(own.recharged, days);
    if (!isReached) refuse(codes.EC_DAYS);
    if (hasBit(own[log], days)) refuse(codes.EC_GET);
    own[log] += bitOf(days);
    player.reward(row.pairs(thisMonth() % 2 ? "可领取奖励(单)" : "可领取奖励(双)").slice(0, 1), codes.EC_BAG);
    return { code: codes.EC_SUCC, parm1: type, parm2: days };
  },
});
