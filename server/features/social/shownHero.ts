import type { Hero, Player } from "#server/feature";

type ShownHero = netData.Body<netData.pbDisPlayFormationSingle>;

/** A hero in the record of his player, as others see him. What doesn't stand in his own record is added by features. */
export const showHero = (player: Player, hero: Hero): ShownHero =>
  Object.assign(
    {
      cardid: hero.cardid,
      cardlev: hero.lev,
      cardqualev: hero.insqua,
      cardonlyid: hero.cardonlyid,
      startask: hero.task,
      fates: hero.fates,
      amulets: hero.amulets,
      juexue: hero.juexue,
      danyao: hero.danyao,
      mingwenindex: hero.mingwen,
    },
    ...[...player.world.features].map(({ heroes }) => heroes.shows?.(player, hero)),
  );

/** What others see of a player's features: from it follows what his heroes have by him. */
export function showFeatures(player: Player): netData.Body<netData.stDisplayInfo> {
  const shares = [...player.world.features].map(feature => feature.shows?.(player) ?? {});
  return Object.assign({}, ...shares, { simpleinfo: Object.assign({}, ...shares.map(({ simpleinfo }) => simpleinfo)) });
}

/** A hero who is shown without his player, with what he has from him. */
export const showAlone = (player: Player, hero: Hero): ShownHero => ({
  ...showHero(player, hero),
  owner: showFeatures(player),
});
