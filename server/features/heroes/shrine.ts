import { readPairs } from "#client/game/resource/format/lists";
import { camps } from "#client/gamePlay/rules/camps";
import {
  returnsOfRebirth,
  returnsOfResolve,
  returnsOfRollBack,
  returnsOfSacrifice,
} from "#client/gamePlay/rules/heroReturns";
import { rollBack, sacrifice } from "#client/gamePlay/rules/heroTables";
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
import { isOpen } from "../functions";
import { giveBack } from "./returns";
import { tellExtras } from "./roster";

declare global {
  interface Deeds {
    /** Heroes were sacrificed. */
    heroSacrifice: object;
  }
}

const ROLL_BACK_FUNCTION = 69;

/** Rows of the table of constants. */
const Rule = {
  REBIRTHS_A_DAY: 337,
  /** From this level on a rebirth has a price. */
  REBIRTH_PAID_FROM: 338,
  REBIRTH_PRICE: 339,
  LEAST_STAR: 347,
  STAR_AFTER: 348,
  /** Levels up to this one stay with a hero who is turned back, and don't come back for one who is sacrificed. */
  KEPT_LEVEL: 349,
} as const;

const rebirths = dailyRecord("rebirths", () => ({ used: 0 }));

/** Refuses a hero who is busy with the code for the reason; for some reasons there is none of its own. */
function checkFree(
  player: Player,
  hero: Hero,
  codes: Readonly<Partial<Record<Obstacle, number>>>,
  other: number,
): void {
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
    const { EC_SUCC, EC_ETC, EC_NO_CARD, EC_INFORMATION, EC_NO_SACRIFICE, EC_FULL, EC_CRYSTALSLOT } = pbSacrificeHero;
    if (!cardonlyid.length || new Set(cardonlyid).size < cardonlyid.length) refuse(EC_ETC);
    const heroes = cardonlyid.map(id => player.heroes.find(id) ?? refuse(EC_NO_CARD));
    const codes = { lineUp: EC_INFORMATION, crystal: EC_CRYSTALSLOT };
    for (const hero of heroes) {
      checkFree(player, hero, codes, EC_NO_SACRIFICE);
      if (!player.heroes.formOf(hero).canBack) refuse(EC_NO_SACRIFICE);
    }
    const book = HeroBook.of(player.world.tables);
    const rows = player.world.tables.get("mydb_yingxiongxianji_tbl").rows.map(row => row.as(sacrifice));
    const kept = book.level(book.constant(Rule.KEPT_LEVEL));
    giveBack(player, {
      heroes,
      rule(investments) {
        const entries = investments.map((hero, index) => {
          const { star } = player.heroes.formOf(heroes[index]);
          return { hero, row: rows.find(row => row.star === star) };
        });
        return returnsOfSacrifice(entries, kept, book.itemsOf);
      },
      letGo: () => player.heroes.remove(heroes),
      full: () => refuse(EC_FULL),
    });
    player.did("heroSacrifice", heroes.length);
    return EC_SUCC;
  },

  "3.129"(player, { cardonlyid }) {
    const { EC_SUCC, EC_NO_CARD, EC_NOTIMES, EC_NOYB, EC_FULL, EC_CRYSTALSLOT, EC_LEVEL } = pbRebornHero;
    const hero = player.heroes.find(cardonlyid) ?? refuse(EC_NO_CARD);
    if (player.heroes.obstaclesOf(hero).includes("crystal")) refuse(EC_CRYSTALSLOT);
    if (hero.lev <= 1) refuse(EC_LEVEL);
    const book = HeroBook.of(player.world.tables);
    const today = rebirths.of(player);
    if (today.used >= book.constant(Rule.REBIRTHS_A_DAY)) refuse(EC_NOTIMES);
    const isFree = hero.lev < book.constant(Rule.REBIRTH_PAID_FROM);
    if (!isFree && !player.wallet.spend(WealthType.YB, book.constant(Rule.REBIRTH_PRICE))) refuse(EC_NOYB);
    giveBack(player, {
      heroes: [hero],
      rule: ([investment]) => returnsOfRebirth(investment, [], book.itemsOf),
      letGo: () => Object.assign(hero, { lev: 1, insqua: 0 }),
      full: () => refuse(EC_FULL),
    });
    player.heroes.tell(hero);
    today.used++;
    tellRebirths(player);
    return EC_SUCC;
  },

  "3.187"(player, { cardonlyid }) {
    const { EC_SUCC, EC_ETC, EC_NO_CARD, EC_FORMATION, EC_FULL, EC_LOCKED, EC_CRYSTALSLOT } = pbHeroResolve;
    const { EC_CANT, EC_XZ, EC_HEROPACK, EC_HASSIS, EC_FST } = pbHeroResolve;
    const hero = player.heroes.find(cardonlyid) ?? refuse(EC_NO_CARD);
    const codes = { lineUp: EC_FORMATION, locked: EC_LOCKED, crystal: EC_CRYSTALSLOT, conversion: EC_XZ };
    checkFree(player, hero, { ...codes, hasDeputies: EC_HASSIS, platform: EC_FST }, EC_ETC);
    const { resolveItem } = player.heroes.formOf(hero);
    if (!readPairs(resolveItem).length) refuse(EC_CANT);
    const { itemsOf } = HeroBook.of(player.world.tables);
    giveBack(player, {
      heroes: [hero],
      rule: ([investment]) => returnsOfResolve(investment, resolveItem, itemsOf),
      letGo: () => player.heroes.remove([hero]),
      full: place => refuse(place === "bag" ? EC_FULL : EC_HEROPACK),
    });
    return EC_SUCC;
  },

  "3.130"(player, { cardonlyid, rollbacktype }) {
    const { EC_SUCC, EC_ETC, EC_NO_CARD, EC_FORMATION, EC_NOITEM, EC_FULL, EC_LOCKED, EC_CRYSTALSLOT } = pbRollBackHero;
    const { EC_STAR, EC_XZ, EC_HEROPACK, EC_NOTARGET, EC_FUNC, EC_NOOPEN, EC_HASSIS, EC_FST } = pbRollBackHero;
    if (rollbacktype !== pbRollBackHero.ERBT_NORMAL) refuse(EC_NOOPEN);
    if (!isOpen(player, ROLL_BACK_FUNCTION)) refuse(EC_FUNC);
    const hero = player.heroes.find(cardonlyid) ?? refuse(EC_NO_CARD);
    const codes = { lineUp: EC_FORMATION, locked: EC_LOCKED, crystal: EC_CRYSTALSLOT, conversion: EC_XZ };
    checkFree(player, hero, { ...codes, hasDeputies: EC_HASSIS, platform: EC_FST }, EC_ETC);

    const book = HeroBook.of(player.world.tables);
    const { star, camp, sign, isFreeRecovery } = player.heroes.formOf(hero);
    const row = findRollBack(player, star, camp);
    if (star < book.constant(Rule.LEAST_STAR) || !row) return refuse(EC_STAR);
    const target = book.formOf(sign, book.constant(Rule.STAR_AFTER)) ?? refuse(EC_NOTARGET);
    if (!isFreeRecovery) player.pay(row.needItem.slice(0, 1), EC_NOITEM);

    const kept = book.constant(Rule.KEPT_LEVEL);
    const family = { camp, formOf: (of: number) => book.formOf(sign, of)!.id };
    const returns = giveBack(player, {
      heroes: [hero],
      rule: ([investment]) => returnsOfRollBack(investment, family, row, book.level(kept), book.itemsOf),
      letGo() {
        player.heroes.undress(hero);
        // his ranks stay with him: they are not in the list
        const lev = Math.min(hero.lev, kept);
        Object.assign(hero, {
          cardid: target.id,
          lev,
          task: 0,
          juexue: undefined,
          danyao: undefined,
          seals: undefined,
        });
      },
      full: place => refuse(place === "bag" ? EC_FULL : EC_HEROPACK),
    });
    player.heroes.tell(hero);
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

/** What comes back for a hero of a star; heroes of chaos have rows of their own. */
function findRollBack(player: Player, star: number, camp: number) {
  const isSpecial = camp === camps.CHAOS ? 1 : 0;
  const rows = player.world.tables.get("mydb_yingxionghuitui_tbl").findAll(star);
  return rows.map(row => row.as(rollBack)).find(({ specialCamp }) => specialCamp === isSpecial);
}

function tellRebirths(player: Player): void {
  const { used } = rebirths.of(player);
  player.send("2.2", { type: WealthType.REBORN_TIMES, changed: 0, finalValue: used });
}
