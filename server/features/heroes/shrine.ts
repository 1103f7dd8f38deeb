/*
 * Answers the four requests by which heroes are sacrificed, reborn, resolved or turned back to a
 * lower star. Each handler first checks all that can refuse it, then passes `giveBack` a rule for
 * the returns and a `letGo` that removes or resets the hero. `giveBack` records what was put in
 * before `letGo` runs, and runs the rule a second time afterwards for the list it returns; rules
 * must therefore change nothing and not depend on the hero's current level or rank. Full bags show
 * up last, once the things have been handed over.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { returnsOfRebirth, returnsOfResolve, returnsOfSacrifice } from "#client/gamePlay/rules/heroReturns";
import { sacrifice as sacrificeRow } from "#client/gamePlay/rules/heroTables";
import { pbHeroResolve, pbRebornHero, pbRollBackHero, pbSacrificeHero } from "#messages/codes";
import {
  dailyRecord,
  feature,
  type Hero,
  HeroBook,
  type Obstacle,
  type Player,
  refuse,
  WealthType,
} from "#server/feature";
import { canTurnBack } from "../activities/heroRollBack";
import { isOpen } from "../functions";
import { type Full, giveBack, refuseFull } from "./returns";
import { limitedWay, shrineWay } from "./rollBacks";
import { tellExtras } from "./roster";

declare global {
  interface Deeds {
    /** Heroes were sacrificed. */
    heroSacrifice: object;
  }
}

/** The codes of an answer for the bags that can be full. */
interface FullCodes {
  EC_FULL: number;
  EC_FATE_FULL: number;
  EC_AMULETFULL: number;
  /**
   * Answers without this code fall back to the one for the bag, as `refuseFull` does for any room
   * that has no code.
   */
  EC_HEROPACK?: number;
}

const stopFull = ({ EC_FULL: bag, EC_FATE_FULL: fates, EC_AMULETFULL: stones, EC_HEROPACK: heroes }: FullCodes): Full =>
  refuseFull({ bag, fates, stones, heroes });

const rebirths = dailyRecord("rebirths", () => ({ used: 0 }));

/** Refuses a hero who is busy with the code for the reason; for some reasons there is none of its own. */
function checkFree(
  player: Player,
  hero: Hero,
  codes: Readonly<Partial<Record<Obstacle, number>>>,
  other: number,
): void {
  // A hero may have several obstacles; the first one decides the code.
  const [obstacle] = player.heroes.obstaclesOf(hero);
  if (obstacle) refuse(codes[obstacle] ?? other);
}

/** Heroes who are given up or set back: the player gets back what was put into them, as the screen has shown him. */
export const shrine = feature({
  order: 10,
  // the client knows no other way to learn how many rebirths were used today
  enter: tellRebirths,
  midnight: tellRebirths,

  "3.79"(player, { cardonlyid }) {
    const { EC_SUCC, EC_ETC, EC_NO_CARD, EC_INFORMATION, EC_NO_SACRIFICE, EC_CRYSTALSLOT } = pbSacrificeHero;
    // An id given twice would pay out twice for one hero: for [5, 5] the set has size 1, less than
    // 2, and the request is refused.
    if (!cardonlyid.length || new Set(cardonlyid).size < cardonlyid.length) refuse(EC_ETC);
    const heroes = cardonlyid.map(id => player.heroes.find(id) ?? refuse(EC_NO_CARD));
    const codes = { lineUp: EC_INFORMATION, crystal: EC_CRYSTALSLOT };
    // All heroes are checked before any is given up, so one bad choice stops the whole request.
    for (const hero of heroes) {
      checkFree(player, hero, codes, EC_NO_SACRIFICE);
      if (!player.heroes.formOf(hero).canBack) refuse(EC_NO_SACRIFICE);
    }
    sacrifice(player, heroes, stopFull(pbSacrificeHero));
    return EC_SUCC;
  },

  "3.129"(player, { cardonlyid }) {
    const { EC_SUCC, EC_NO_CARD, EC_NOTIMES, EC_NOYB, EC_CRYSTALSLOT, EC_LEVEL } = pbRebornHero;
    const hero = player.heroes.find(cardonlyid) ?? refuse(EC_NO_CARD);
    // Other obstacles don't matter here, since the hero stays with the player: a locked one can be
    // reborn too.
    if (player.heroes.obstaclesOf(hero).includes("crystal")) refuse(EC_CRYSTALSLOT);
    if (hero.lev <= 1) refuse(EC_LEVEL);
    const book = HeroBook.of(player.world.tables);
    const today = rebirths.of(player);
    if (today.used >= book.constant(constants.REBIRTHS)) refuse(EC_NOTIMES);
    const isFree = hero.lev < book.constant(constants.REBIRTH_PAID_LEVEL);
    // The price is taken only when the hero isn't free, because `&&` stops before `spend`.
    if (!isFree && !player.wallet.spend(WealthType.YB, book.constant(constants.REBIRTH_PRICE))) refuse(EC_NOYB);
    giveBack(player, {
      heroes: [hero],
      rule: ([investment]) => returnsOfRebirth(investment, [], book.itemsOf),
      letGo() {
        Object.assign(hero, { lev: 1, insqua: 0 });
        // Lets the features react to the lower level, for instance by taking off what he may no
        // longer wear. It has to happen inside `letGo`, so that things coming back this way are
        // covered by the check for room.
        player.heroes.weaken(hero);
      },
      full: stopFull(pbRebornHero),
    });
    player.heroes.tell(hero);
    // Reached only when nothing was refused, so a full bag doesn't use up one of the day's
    // rebirths.
    today.used++;
    tellRebirths(player);
    return EC_SUCC;
  },

  "3.187"(player, { cardonlyid }) {
    const { EC_SUCC, EC_ETC, EC_NO_CARD, EC_FORMATION, EC_LOCKED, EC_CRYSTALSLOT } = pbHeroResolve;
    const { EC_CANT, EC_XZ, EC_HASSIS, EC_FST } = pbHeroResolve;
    const hero = player.heroes.find(cardonlyid) ?? refuse(EC_NO_CARD);
    const codes = { lineUp: EC_FORMATION, locked: EC_LOCKED, crystal: EC_CRYSTALSLOT, conversion: EC_XZ };
    checkFree(player, hero, { ...codes, hasDeputies: EC_HASSIS, platform: EC_FST }, EC_ETC);
    const { resolveItem } = player.heroes.formOf(hero);
    // A form whose list of fragments is empty can't be resolved.
    if (!readPairs(resolveItem).length) refuse(EC_CANT);
    const { itemsOf } = HeroBook.of(player.world.tables);
    giveBack(player, {
      heroes: [hero],
      rule: ([investment]) => returnsOfResolve(investment, resolveItem, itemsOf),
      letGo: () => player.heroes.remove([hero]),
      full: stopFull(pbHeroResolve),
    });
    return EC_SUCC;
  },

  "3.130"(player, { cardonlyid, rollbacktype }) {
    const { EC_SUCC, EC_ETC, EC_NO_CARD, EC_FORMATION, EC_NOITEM, EC_LOCKED, EC_CRYSTALSLOT } = pbRollBackHero;
    const { EC_STAR, EC_XZ, EC_NOTARGET, EC_FUNC, EC_NOOPEN, EC_HASSIS, EC_FST } = pbRollBackHero;
    const isLimited = rollbacktype === pbRollBackHero.ERBT_XIANSHI;
    if (isLimited && !canTurnBack(player)) refuse(EC_NOOPEN);
    // The two ways open separately: the limited one with its activity, the other with a function
    // of the game.
    if (!isLimited && !isOpen(player, functions.HEROROLLBACK)) refuse(EC_FUNC);
    const hero = player.heroes.find(cardonlyid) ?? refuse(EC_NO_CARD);
    const codes = { lineUp: EC_FORMATION, locked: EC_LOCKED, crystal: EC_CRYSTALSLOT, conversion: EC_XZ };
    checkFree(player, hero, { ...codes, hasDeputies: EC_HASSIS, platform: EC_FST }, EC_ETC);

    const book = HeroBook.of(player.world.tables);
    const { sign, isFreeRecovery } = player.heroes.formOf(hero);
    // Worked out while the hero still has his old star, level and rank, on which both ways depend.
    // Nothing is returned for a star without a way.
    const way = (isLimited ? limitedWay : shrineWay)(player, hero) ?? refuse(EC_STAR);
    // The same hero, by his sign, at the star of the way. This must be known before the price is
    // paid.
    const target = book.formOf(sign, way.star) ?? refuse(EC_NOTARGET);
    if (!isFreeRecovery) player.pay(way.price, EC_NOITEM);

    const returns = giveBack(player, {
      heroes: [hero],
      rule: ([investment]) => way.rule(investment),
      letGo() {
        // Comes before the change of form, so that features undress him as the hero he was.
        player.heroes.undress(hero);
        // What is cleared here has been counted in the investment already; if it stayed, it could
        // be given back again the next time.
        Object.assign(hero, {
          cardid: target.id,
          lev: way.lev,
          insqua: way.insqua,
          task: 0,
          juexue: undefined,
          danyao: undefined,
          seals: undefined,
        });
      },
      full: stopFull(pbRollBackHero),
    });
    player.heroes.tell(hero);
    // His seals are gone, so the client needs the list of logs without him.
    tellExtras(player);
    return {
      code: EC_SUCC,
      parm1: target.id,
      parm2: hero.lev,
      deleteitems: returns.map(({ type }) => type),
      erritems: returns.map(({ value }) => value),
    };
  },
});

/** Heroes leave; the player gets back what was put into them, and something for themselves. */
export function sacrifice(player: Player, heroes: readonly Hero[], full?: Full): void {
  const book = HeroBook.of(player.world.tables);
  const rows = player.world.tables.get("mydb_yingxiongxianji_tbl").rows.map(row => row.as(sacrificeRow));
  const kept = book.level(book.constant(constants.KEPT_LEVEL));
  giveBack(player, {
    heroes,
    rule(investments) {
      // The investments come in the order of `heroes`, so the index leads to the right hero. His
      // star is read from the hero object, which still works on the second run, when he has left
      // the player. A star without a row gives undefined.
      const entries = investments.map((hero, index) => {
        const { star } = player.heroes.formOf(heroes[index]);
        return { hero, row: rows.find(row => row.star === star) };
      });
      return returnsOfSacrifice(entries, kept, book.itemsOf);
    },
    letGo: () => player.heroes.remove(heroes),
    full,
  });
  // Counts heroes, not requests: three in one request count as three.
  player.did("heroSacrifice", heroes.length);
}

function tellRebirths(player: Player): void {
  const { used } = rebirths.of(player);
  // The count lives in the daily record, not in the wallet, but is sent like a change of wealth.
  // `changed` is 0, and the total used today is in `finalValue`.
  player.send("2.2", { type: WealthType.REBORN_TIMES, changed: 0, finalValue: used });
}
