/*
 * Rewards the drawing of heroes with vouchers and sells limited goods for them. A deed runs
 * through `counts`, which adds its draws to the kept total, gives the vouchers and has
 * `payMilestones` mail what that total has reached. Request "28.99" reads the same total to see
 * whether goods are unlocked, then takes the costs, gives the items and notes the number bought.
 * The dot uses the kept numbers too, so it depends on both the draws and the purchases.
 */
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { canBuy, drawGoods } from "#client/gamePlay/rules/exchanges";
import { stDuoChouKaRet as codes } from "#messages/codes";
import { countDeed, feature, refuseBy, sendMail } from "#server/feature";
import "../../goals";
import { activityKind } from "../kinds";
import { tellChange } from "../news";
import { Part } from "../Part";

/** Counts the draws of heroes, as the tasks do that ask for them. */
const draws = { id: 0, type: 19 } as const;
/** So many vouchers come with each draw. */
const VOUCHERS = 10;

interface Kept {
  draws: Record<number, number>;
  /** How often he has had each of the goods. */
  bought: Record<number, number>;
}

const event = activityKind<Kept>({
  tabs: [[2, 80]],
  start: () => ({ draws: {}, bought: {} }),
  counts(part, deed) {
    // `countDeed` changes the kept record in place, so the draws of this deed are the difference
    // between the totals before and after. Ten draws at once make `more` 10 and bring 100
    // vouchers.
    const before = drawsOf(part);
    countDeed(() => part.kept.draws, [draws], deed);
    const more = drawsOf(part) - before;
    if (!more) return false;
    const { player } = part;
    player.gain([{ type: player.world.tables.constant(constants.EXCHANGE_TICKET), value: more * VOUCHERS }]);
    payMilestones(part);
    return true;
  },
  progress: part => drawsOf(part),
  reaches: () => false,
  dot(part) {
    const { tables } = part.player.world;
    const vouchers = part.player.bag.count(tables.constant(constants.EXCHANGE_TICKET));
    const goods = tables.get("mydb_duoduoyishanshop_tbl").as(drawGoods);
    return goods.some(one => canBuy(one, drawsOf(part), part.kept.bought[one.id] ?? 0, vouchers));
  },
  tell({ player, kept, run }) {
    const prize = Object.entries(kept.bought).map(([good, ntimes]) => ({ nindex: Number(good), ntimes }));
    player.send("28.98", { ver: run.row.verNo, times: kept.draws[draws.id] ?? 0, isopen: true, prize });
  },
});

/**
 * The record starts empty, so a missing entry means no draws yet.
 */
const drawsOf = ({ kept }: Part<Kept>): number => kept.draws[draws.id] ?? 0;

/** Nobody has to claim them. */
function payMilestones(part: Part<Kept>): void {
  const { player, run, lines } = part;
  for (const line of lines) {
    // One deed can pass several lines at once, so all are looked at. The claim noted below keeps a
    // line from being paid again at the next draw.
    if (drawsOf(part) < line.param1 || part.claimsOf(line)) continue;
    part.addClaims(line, 1);
    const text = `活动期间累计召唤达到{#bc3131 ${line.param1}次}，这是你的奖励，请查收！`;
    sendMail(player, { title: run.row.name, text, things: readPairs(line.rwd0, "|", ":") });
  }
}

/** Who draws heroes while it runs gets vouchers for it, and more and more goods to spend them on. */
export const summonShop = feature({
  "28.99"(player, { nindex, ntimes }) {
    const refuse = (error: number) => refuseBy("28.99", { nindex, ntimes, error });
    const part = Part.in(player, event);
    if (!part?.isOpen) return refuse(codes.ER_OPEN);
    const goods = player.world.tables.get("mydb_duoduoyishanshop_tbl").find(nindex)?.as(drawGoods);
    if (!goods) return refuse(codes.ER_EXIST);
    if (drawsOf(part) < goods.goal) refuse(codes.ER_ENOUGH);
    const had = part.kept.bought[nindex] ?? 0;
    // Put as a negated condition so that a `ntimes` that is no number fails as well. With a limit
    // of 5 and 3 had, 2 more pass and 3 are refused.
    if (!(ntimes >= 1 && had + ntimes <= goods.limit)) refuse(codes.ER_TIMES);
    const times = (things: readonly Pair[]) => things.map(({ type, value }) => ({ type, value: value * ntimes }));
    for (const { type, value } of times(readPairs(goods.costs)))
      if (!player.bag.take(type, value)) refuse(codes.ER_ITEM);
    const things = times(readPairs(goods.items));
    if (!player.fits(things)) refuse(codes.ER_BAG);
    player.reward(things);
    part.kept.bought[nindex] = had + ntimes;
    tellChange(part);
    player.send("28.99", { nindex, ntimes, error: codes.ER_SUCC });
  },
});
