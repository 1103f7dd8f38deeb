/*
 * Opens packs of steps as a player's heroes gain stars, and in recurring rounds sells offers for
 * one hero family that he chooses. Both come from one table, where `isCus` marks the rows of the
 * offers. `follow` writes the state of the packs on entering and after a hero has grown; the claim
 * `13.45` and the first shop entry check it and set their bits. The offers go through `choiceOf`,
 * which clears an earlier round's choice before it is used in a new one.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { type GrowthGift, growthGift } from "#client/gamePlay/rules/growthPacks";
import { stDzczLockHerobaseidRet, stGetHeroPacksPrize } from "#messages/codes";
import {
  bulletin,
  feature,
  HeroBook,
  type Player,
  type Row,
  record,
  refuse,
  refuseBy,
  seconds,
  sells,
  startOf,
  today,
} from "#server/feature";
import { readDay } from "./activities/calendar";

interface Pack {
  /** In seconds. */
  end: number;
  /** The last step that was reached. */
  reached: number;
  /** Claimed and bought steps, a bit for each. */
  free: number;
  paid: number;
}

const kept = record("growthPacks", (): Record<number, Pack> => ({}));

const rowsOf = ({ world }: Player): readonly GrowthGift[] =>
  world.tables.get("mydb_ChengZhangLiBao_tbl").as(growthGift);

const formOf = ({ world }: Player, template: number) => HeroBook.of(world.tables).form(template);

/** The highest star that a player's heroes of a family have. */
const bestStar = ({ heroes }: Player, family: number): number =>
  Math.max(0, ...heroes.all.map(hero => heroes.formOf(hero)).map(({ sign, star }) => (sign === family ? star : 0)));

/** The packs with their steps. */
function packsOf(player: Player): Map<number, GrowthGift[]> {
  const packs = new Map<number, GrowthGift[]>();
  for (const row of rowsOf(player)) if (!row.isCus) packs.set(row.serType, [...(packs.get(row.serType) ?? []), row]);
  return packs;
}

/**
 * Packs whose time is over stay in the record and are sent as well, with the end that they had.
 */
const news = bulletin("13.46", player => ({
  infos: Object.entries(kept.of(player)).map(([pack, { end, reached, free, paid }]) => ({
    heroid: Number(pack),
    endtime: end,
    bitlog: free,
    nmaxorder: reached,
    bitlogrecharge: paid,
  })),
}));

/** A pack opens when the hero is a star below its first step. Each step that he reaches gives it its whole time again. */
function follow(player: Player): void {
  const own = kept.of(player);
  for (const [id, steps] of packsOf(player)) {
    // The pack's first row in the table has to be its lowest step: its star decides when the pack
    // opens, and its `contTime` sets the time for all steps.
    const { sign, star: first } = formOf(player, steps[0].heroId)!;
    const star = bestStar(player, sign);
    if (star < first - 1) continue;
    const reached = steps.filter(({ heroId }) => formOf(player, heroId)!.star <= star).length;
    // If the first step asks for 5 stars, a hero with 4 opens the pack with 0 steps reached:
    // without a pack `undefined >= 0` is false, so one is made. From then on `0 >= 0` skips it,
    // and entering again doesn't restart its time.
    if (own[id]?.reached >= reached) continue;
    const end = seconds() + steps[0].contTime * inSeconds.day;
    own[id] = { ...(own[id] ?? { free: 0, paid: 0 }), reached, end };
  }
  news.tellNews(player);
}

/**
 * With `bits` at 6, which is 110 in binary, steps 1 and 2 are taken and step 3 isn't. Shifts count
 * modulo 32, so `subIdx` has to stay below 32.
 */
const isTaken = (bits: number, { subIdx }: GrowthGift): boolean => ((bits >> subIdx) & 1) === 1;

// ---- the offers for a hero whom the player chooses

/** The packs come once in so many days, and stay for a week. */
const offers = { from: readDay("2026-1-19")!, period: 28, days: 7 };

/** The day on which they began, while they run. */
function offersBegin(): number | undefined {
  // 30 days after `from`, `passed` is 2 and the round began on day 28; on day 35 it is 7 and
  // nothing runs. Before `from` the remainder is 0 or negative and would pass as a running round,
  // so that is checked separately.
  const passed = (today() - offers.from) % offers.period;
  return today() >= offers.from && passed < offers.days ? today() - passed : undefined;
}

const choices = record("growthChoice", () => ({ begin: 0, family: 0, bought: {} as Record<number, number> }));

function choiceOf(player: Player) {
  const choice = choices.of(player);
  const begin = offersBegin();
  // Between rounds there is no `begin`, so the old choice stays in the record until the next round
  // replaces it.
  if (begin && choice.begin !== begin) Object.assign(choice, { begin, family: 0, bought: {} });
  return choice;
}

function tellChoice(player: Player): void {
  const begin = offersBegin();
  const { family, bought } = choiceOf(player);
  player.send("28.72", {
    herobaseid: begin ? family : 0,
    timesec: begin ? startOf(begin + offers.days) - seconds() : 0,
    infos: Object.entries(bought).map(([hero, itemcount]) => ({ itemid: Number(hero), itemcount })),
  });
}

const asGift = (row: Row): GrowthGift => row.as(growthGift);

/** Packs that open when heroes grow, and offers for one hero whom the player chooses. */
export const growthPacks = feature({
  enter(player) {
    follow(player);
    news.tell(player);
    tellChoice(player);
  },
  midnight: tellChoice,
  hears(player, { name }) {
    if (name === "starUp" || name === "heroGained") player.atEnd(follow);
  },

  shop: sells(
    {
      table: "mydb_ChengZhangLiBao_tbl",
      goods: (_, row) => (asGift(row).isCus ? undefined : asGift(row).nrechargeid),
      things: "付费奖励",
      name: () => "成长礼包",
      isOpen(player, row) {
        const pack = kept.of(player)[asGift(row).serType];
        return pack !== undefined && seconds() < pack.end && asGift(row).subIdx <= pack.reached;
      },
      isSpare: (player, row) => isTaken(kept.of(player)[asGift(row).serType]?.paid ?? 0, asGift(row)),
      sold(player, row) {
        const pack = kept.of(player)[asGift(row).serType];
        if (pack) pack.paid |= 1 << asGift(row).subIdx;
        news.tellNews(player);
      },
    },
    {
      table: "mydb_ChengZhangLiBao_tbl",
      goods: (_, row) => (asGift(row).isCus && asGift(row).nrechargeid ? asGift(row).nrechargeid : undefined),
      things: "付费奖励",
      name: () => "定制成长礼包",
      isOpen(player, row) {
        const { serType, heroId, limitNum } = asGift(row);
        const { family, bought } = choiceOf(player);
        const hasStar = bestStar(player, serType) >= formOf(player, heroId)!.star;
        // `bought` counts by `heroId` and is emptied with a new round, so the limit holds for one
        // round.
        return offersBegin() !== undefined && family === serType && hasStar && (bought[heroId] ?? 0) < limitNum;
      },
      sold(player, row) {
        const { bought } = choiceOf(player);
        const { heroId } = asGift(row);
        bought[heroId] = (bought[heroId] ?? 0) + 1;
        tellChoice(player);
      },
    },
  ),

  "13.45"(player, { heroid }) {
    const { EC_SUCC, EC_BAG, EC_NODATA, EC_GET, EC_YB, EC_NOCARD } = stGetHeroPacksPrize;
    const step = rowsOf(player).find(({ heroId, isCus }) => !isCus && heroId === heroid) ?? refuse(EC_NODATA);
    const pack = kept.of(player)[step.serType] ?? refuse(EC_NOCARD);
    if (isTaken(pack.free, step)) refuse(EC_GET);
    if (step.subIdx > pack.reached) refuse(EC_NOCARD);
    if (seconds() >= pack.end) refuse(EC_YB);
    // The step is marked only after the reward has been given, so a reward that is refused leaves
    // it to be claimed later.
    player.reward(readPairs(step.freeReward), EC_BAG);
    pack.free |= 1 << step.subIdx;
    news.tellNews(player);
    return EC_SUCC;
  },

  "28.73"(player, { cardonlyid: family }) {
    const { ER_OPEN, ER_LOCKED, ER_SUCC, ER_HERO_ERR } = stDzczLockHerobaseidRet;
    const refuse = (retCode: number) => refuseBy("28.74", { retCode });
    if (!offersBegin()) refuse(ER_OPEN);
    // Has to come before the check for a lock: it empties the family of an earlier round, which
    // would otherwise still count as chosen.
    const choice = choiceOf(player);
    if (choice.family) refuse(ER_LOCKED);
    if (!family || !rowsOf(player).some(({ isCus, serType }) => isCus && serType === family)) refuse(ER_HERO_ERR);
    choice.family = family;
    player.send("28.74", { retCode: ER_SUCC });
    tellChoice(player);
  },
});
