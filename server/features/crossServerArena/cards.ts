import type { Pair } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { pbLeiTaiRandomPrizeRet } from "#messages/codes";
import { drawSeveral, type Player, type Row, record, refuseBy, today, WealthType } from "#server/feature";

const { EC_SUCC, EC_NOYB, EC_NOINDEX, EC_GOT, EC_NORESULTID } = pbLeiTaiRandomPrizeRet;

const count = 3;
/** How often prizes of each kind lie there: common ones, better ones and treasures. */
const weights: Readonly<Record<number, number>> = { 1: 12, 2: 5, 3: 1 };
/** The prices of a second and a third card; the first is free. */
const prices = [constants.CROSS_ARENA_SECOND_CARD, constants.CROSS_ARENA_THIRD_CARD];

/** The cards of the last challenge, from the left. */
const dealt = record("crossServerArenaCards", () => ({
  match: 0,
  day: 0,
  prizes: [] as Pair[],
  taken: [] as number[],
}));

const weightOf = (row: Row): number => weights[row.number("奖品类型")];

const show = (player: Player): void => {
  const { match, prizes, taken } = dealt.of(player);
  player.send("31.13", {
    fightid: match,
    state: taken.reduce((state, card) => state | (1 << card), 0),
    // equal prizes are two cards too
    prizeitems: prizes.flatMap(prize => player.asItems([prize])),
  });
};

/** Deals three cards for a challenge. */
export function deal(player: Player, match: number): void {
  takeFree(player);
  const rows = player.world.tables.get("mydb_kflt_jiangpinku_tbl").rows;
  const prizes = drawSeveral(rows, count, weightOf).flatMap(row => row.pairs("奖品"));
  Object.assign(dealt.of(player), { match, day: today(), prizes, taken: [] });
  show(player);
}

/** Whoever has left his free card there gets the first one; tells whether that was so. */
function takeFree(player: Player): boolean {
  const cards = dealt.of(player);
  if (!cards.prizes.length || cards.taken.length) return false;
  cards.taken.push(0);
  player.gain([cards.prizes[0]]);
  return true;
}

/** Yesterday's free card is taken now. Whoever still looks at the cards has to see that the others cost something. */
export function clearOld(player: Player): void {
  if (dealt.of(player).day !== today() && takeFree(player)) show(player);
}

/** Turns a card. */
export function take(player: Player, card: number, match: number): void {
  const refuse = (thecode: number): never => refuseBy("31.14", { thecode });
  const { prizes, taken, match: last } = dealt.of(player);
  if (!match || match !== last) refuse(EC_NORESULTID);
  const prize = prizes[card] ?? refuse(EC_NOINDEX);
  if (taken.includes(card)) refuse(EC_GOT);
  const price = taken.length ? player.world.tables.constant(prices[taken.length - 1]) : 0;
  if (price && !player.wallet.spend(WealthType.YB, price)) refuse(EC_NOYB);
  taken.push(card);
  player.gain([prize]);
  player.send("31.14", { thecode: EC_SUCC });
  show(player);
}
