import type { Hero, Player } from "#server/feature";
import { titlesOf } from "../looks/titles";
import { guestsAt } from "../platform/invitations";

/** A hero in the record of his player, as others see him. */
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

/** A hero who is shown without his player, with what he has from him. */
export const showAlone = (player: Player, hero: Hero): netData.Body<netData.pbDisPlayFormationSingle> => ({
  ...showHero(hero),
  titles: titlesOf(player),
  newuser60count: guestsAt(player, 60),
});
