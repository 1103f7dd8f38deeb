import type { Hero } from "#server/feature";

/** A hero as his player shows him to others. */
export const showHero = (hero: Hero): netData.Body<netData.pbDisPlayFormationSingle> => ({
  cardid: hero.cardid,
  cardlev: hero.lev,
  cardqualev: hero.insqua,
  cardonlyid: hero.cardonlyid,
  startask: hero.task,
  equips: hero.worn,
  fates: hero.fates,
  amulets: hero.amulets,
  juexue: hero.juexue,
  danyao: hero.danyao,
  mingwenindex: hero.mingwen,
});
