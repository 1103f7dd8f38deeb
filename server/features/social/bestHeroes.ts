import { camps } from "#client/gamePlay/rules/camps";
import { feature, findPlace, type Hero, type Place, type Player, RankKind, rank } from "#server/feature";
import { powerOf } from "../heroes/strength";

/** Camps whose heroes are ranked. */
const ranked: readonly number[] = [camps.FIRE, camps.WATER, camps.WIND, camps.RAIDEN, camps.MOON, camps.SUN];

/** The hero for whom a player stands in the ranking of his camp. */
export interface BestHero {
  /** His own number. */
  id: number;
  template: number;
  level: number;
}

const enter = (player: Player, kind: number, hero: Hero, power: number): void =>
  rank(player, kind, power, { id: hero.cardonlyid, template: hero.cardid, level: hero.lev } satisfies BestHero);

const isBest = ({ detail }: Place, hero: Hero): boolean => (detail as BestHero).id === hero.cardonlyid;

/** Looks for the best of a camp anew, since the one before has become weaker or has gone. */
function findBest(player: Player, kind: number, camp: number): void {
  const heroes = player.heroes.all.filter(hero => player.heroes.formOf(hero).camp === camp);
  const [best] = heroes.map(hero => ({ hero, power: powerOf(player, hero) })).sort((a, b) => b.power - a.power);
  if (best) enter(player, kind, best.hero, best.power);
  else rank(player, kind, 0);
}

/** Each player's strongest hero of each camp has a place in a ranking. */
export const bestHeroes = feature({
  heroes: {
    changed(player, hero) {
      const { camp } = player.heroes.formOf(hero);
      if (!ranked.includes(camp)) return;
      const kind = RankKind.CAMPS + camp;
      const best = findPlace(player, kind);
      const power = powerOf(player, hero);
      if (!best || power >= best.value) enter(player, kind, hero, power);
      else if (isBest(best, hero)) findBest(player, kind, camp);
    },
    left(player, hero) {
      const { camp } = player.heroes.formOf(hero);
      if (!ranked.includes(camp)) return;
      const kind = RankKind.CAMPS + camp;
      const best = findPlace(player, kind);
      if (best && isBest(best, hero)) findBest(player, kind, camp);
    },
  },
});
