/*
 * Answers message 3.32, which either raises a hero's level or advances his rank. Both ways check
 * first, then pay, show the hero and report a deed, and they return the code of the result. They
 * depend on each other: the rank limits the level, and the next rank asks for a certain level.
 */
import { addUp, readPairs } from "#client/game/resource/format/lists";
import { levelLimit, nextRaise } from "#client/gamePlay/rules/heroGrowth";
import { emDoHeroGradeRet } from "#messages/codes";
import { feature, type Hero, HeroBook, type Player, refuse } from "#server/feature";

declare global {
  interface Deeds {
    /** A hero was raised by so many levels. */
    heroLevel: { level: number };
    /** A hero was advanced. */
    heroRank: { rank: number };
  }
}

const { DHG_LEVEL, DHG_RANK, DHG_NOHERO, DHG_NORES } = emDoHeroGradeRet;
const { DHG_NOITEM, DHG_MAXLEVEL, DHG_MAXRANK, DHG_NOLEVEL, DHG_NEEDRANK, DHG_CRYSTAL } = emDoHeroGradeRet;

/** Heroes get levels, and ranks that open more of them. */
export const growth = feature({
  "3.32"(player, { heroOnlyId, bQua }) {
    const hero = player.heroes.find(heroOnlyId) ?? refuse(DHG_NOHERO);
    // A hero in the crystal has a lent level, so neither way is open to him.
    if (player.heroes.obstaclesOf(hero).includes("crystal")) refuse(DHG_CRYSTAL);
    return bQua ? advance(player, hero) : raise(player, hero);
  },
});

/** As many levels as the button says, which knows the same rule. */
function raise(player: Player, hero: Hero): number {
  const book = HeroBook.of(player.world.tables);
  const { star } = player.heroes.formOf(hero);
  const limit = levelLimit(book.levels, { rank: hero.insqua, star }, book.doneTasks(hero));
  if (hero.lev >= limit) {
    const next = book.level(hero.lev + 1);
    // Tells the two ends apart. If the next level asks for 6 stars and its task is 1, a hero of 5
    // stars passes (6 <= 5 + 1) and lacks just the rank; otherwise he is at his end.
    refuse(next && next.insqua > hero.insqua && next.star <= star + next.task ? DHG_NEEDRANK : DHG_MAXLEVEL);
  }
  const purse = (currency: number): number => player.wallet.get(player.world.wealthOf(currency)!);
  // The level rises while the prices are gathered: from level 1 with a time of 3, those of levels
  // 2, 3 and 4 are added up.
  const { time } = nextRaise(book.levels, hero.lev, limit, purse) ?? refuse(DHG_NORES);
  // the player is told of one price, not of five
  player.pay(addUp(Array.from({ length: time }, () => book.level(++hero.lev)!.cost2).flat()), DHG_NORES);
  player.heroes.tell(hero);
  // The amount is the number of levels gained; the level in the details is the one reached.
  player.did("heroLevel", time, { level: hero.lev });
  return DHG_LEVEL;
}

function advance(player: Player, hero: Hero): number {
  const next = HeroBook.of(player.world.tables).rank(hero.insqua + 1) ?? refuse(DHG_MAXRANK);
  if (player.heroes.formOf(hero).star < next.star) refuse(DHG_MAXRANK);
  if (hero.lev < next.level) refuse(DHG_NOLEVEL);
  player.pay(readPairs(next.costWealth), DHG_NORES);
  player.pay(readPairs(next.costItem), DHG_NOITEM);
  hero.insqua = next.id;
  player.heroes.tell(hero);
  player.did("heroRank", 1, { rank: next.id });
  return DHG_RANK;
}
