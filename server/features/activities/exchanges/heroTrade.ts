/*
 * Lets a player give up heroes and items for a set gain, a limited number of times per trade while
 * the activity is open. The activity's line selects the trades from the table, and the part keeps
 * how often each was made. The handler checks the trade and the heroes before it takes anything,
 * then pays out, counts the trade and tells the client what is left.
 */
import { readInts, readPairs } from "#client/game/resource/format/lists";
import { givenHeroes, type HeroTrade, heroTrade as row } from "#client/gamePlay/rules/exchanges";
import { stHeroReplace as codes } from "#messages/codes";
import { feature, type Hero, type Obstacle, type Player, refuseBy } from "#server/feature";
import { refuseFull, useUp } from "../../heroes/returns";
import { activityKind } from "../kinds";
import { Part } from "../Part";

interface Kept {
  /** How often he has made each trade. */
  made: Record<number, number>;
}

const event = activityKind<Kept>({
  tabs: [[2, 95]],
  start: () => ({ made: {} }),
  reaches: () => false,
  tell: part => tell(part),
});

/** What is on offer stands in the activity's line. */
function tradesOf({ lines, player }: Part<Kept>): HeroTrade[] {
  // A line with 3|5 offers the trades whose index is 3 or 5.
  const offered = readInts(lines[0]?.desc, "|");
  return player.world.tables
    .get("mydb_yingxiongzhihuan_tbl")
    .as(row)
    .filter(({ index }) => offered.includes(index));
}

/**
 * A trade never made counts as 0. If the limit is 2 and 3 were made, the result is 0 and not -1.
 */
const timesLeft = ({ kept }: Part<Kept>, { index, convertNum }: HeroTrade): number =>
  Math.max(0, convertNum - (kept.made[index] ?? 0));

/** Names every trade: the client takes one that is missing for sold out. */
function tell(part: Part<Kept>): void {
  const infos = tradesOf(part).map(trade => ({ itemid: trade.index, itemcount: timesLeft(part, trade) }));
  part.player.send("28.124", { infos, ver: part.run.row.verNo });
}

const refuse = (errcode: number) => refuseBy("28.123", { errcode });
const stopFull = refuseFull(
  { bag: codes.ER_PACK, fates: codes.ER_FATEPACK, stones: codes.ER_AMULETPACK, heroes: codes.ER_PACK },
  refuse,
);

/**
 * An answer for each reason why a hero can't be given away. Both cases about deputies share one
 * code.
 */
const hindrances: Readonly<Record<Obstacle, number>> = {
  lineUp: codes.ER_FORMATION,
  locked: codes.ER_LOCK,
  conversion: codes.ER_EXCHANGE,
  crystal: codes.ER_CRYSTAL,
  deputy: codes.ER_SIS,
  hasDeputies: codes.ER_SIS,
  platform: codes.ER_FST,
};

function findGiven({ heroes }: Player, id: number, wanted: readonly number[]): Hero {
  const hero = heroes.find(id) ?? refuse(codes.ER_CARDM);
  if (!wanted.includes(hero.cardid)) refuse(codes.ER_MATERIAL);
  // Only the first obstacle is reported, even if the hero has several.
  const [obstacle] = heroes.obstaclesOf(hero);
  if (obstacle) refuse(hindrances[obstacle]);
  return hero;
}

/** Heroes go, and somebody whom the player likes better comes. What was put into them comes back. */
export const heroTrade = feature({
  "28.123"(player, { cardonlyidone, cardonlyidtwo, type }) {
    const part = Part.in(player, event);
    if (!part?.isOpen) return refuse(codes.ER_OPEN);
    const trade = tradesOf(part).find(({ index }) => index === type) ?? refuse(codes.ER_TYPE);
    if (!timesLeft(part, trade)) refuse(codes.ER_NOTIMES);
    const wanted = givenHeroes(trade);
    // A trade that wants one hero ignores the second id. Order matters, as each id is checked
    // against the wanted list of its own slot.
    const ids = [cardonlyidone, cardonlyidtwo].slice(0, wanted.length);
    // Without this, one hero could fill both slots when both lists name him.
    if (new Set(ids).size < ids.length) refuse(codes.ER_SAME);
    const given = ids.map((id, slot) => findGiven(player, id, wanted[slot]));
    for (const { type: item, value } of readPairs(trade.spendItem))
      if (!player.bag.take(item, value)) refuse(codes.ER_ITEM);
    useUp(player, given, stopFull);
    const gains = readPairs(trade.aimCard);
    if (!player.fits(gains)) refuse(codes.ER_PACK);
    player.reward(gains);
    part.kept.made[type] = (part.kept.made[type] ?? 0) + 1;
    tell(part);
    player.send("28.123", { errcode: codes.ER_SUCC, cardonlyidone, cardonlyidtwo, type });
  },
});
