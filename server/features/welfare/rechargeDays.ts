import { addUp } from "#client/game/resource/format/lists";
import { emAccumulativeGiftRet as codes } from "#messages/codes";
import { bulletin, feature, type Player, type Row, record, refuse, today } from "#server/feature";
import { rechargedToday } from "../recharge";

/** The round of gifts, the days on which he recharged in it, the last of them, and a bit for the days of claimed gifts. */
const kept = record("rechargeDays", () => ({ round: 1, days: 0, lastDay: 0, claimed: 0 }));

const rowsOf = ({ world }: Player): readonly Row[] => world.tables.get("mydb_JThaoli_tbl").rows;
const giftsOf = (player: Player): Row[] => rowsOf(player).filter(row => row.number("轮数") === kept.of(player).round);
const daysOf = (gift: Row): number => gift.number("累计充值天数");

const news = bulletin("13.22", player => {
  const { round, days, claimed } = kept.of(player);
  // the client takes a day without a claimed gift for one that waits
  const last = Math.max(...giftsOf(player).map(daysOf));
  return { nround: round, ntimes: Math.min(days, last), nawardlog: claimed };
});

/** A day counts once enough was paid. After the last gift it begins the next round; the last round comes again. */
function countDay(player: Player): void {
  const own = kept.of(player);
  const least = Math.min(...giftsOf(player).map(gift => gift.number("最少充值金额(元宝)")));
  if (own.lastDay === today() || rechargedToday(player) < least) return;
  if (giftsOf(player).every(gift => own.claimed & (1 << daysOf(gift)))) {
    const last = Math.max(...rowsOf(player).map(row => row.number("轮数")));
    Object.assign(own, { round: Math.min(own.round + 1, last), days: 0, claimed: 0 });
  }
  own.days++;
  own.lastDay = today();
  news.tellNews(player);
}

/** Gifts for the days on which a player recharges. */
export const rechargeDays = feature({
  enter: news.tell,
  hears(player, { name }) {
    if (name === "recharge") player.atEnd(countDay);
  },

  "13.23"(player) {
    const own = kept.of(player);
    const gifts = giftsOf(player).filter(gift => daysOf(gift) <= own.days && !(own.claimed & (1 << daysOf(gift))));
    if (!gifts.length) refuse(codes.EC_ETC);
    for (const gift of gifts) own.claimed |= 1 << daysOf(gift);
    player.reward(addUp(gifts.flatMap(gift => gift.pairs("对应奖励"))), codes.EC_BAG);
    news.tellNews(player);
    return codes.EC_SUCC;
  },
});
