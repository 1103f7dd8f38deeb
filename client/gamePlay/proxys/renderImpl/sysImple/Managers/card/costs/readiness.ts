import { world } from "#client/game/acg/logic/world";
import { camps } from "#client/gamePlay/rules/camps";
import { CardTool } from "../cardBase/CardTool";
import { starCardsFor } from "../cardBase/starCards";
import type { Cost } from "./CostEntry";
import { heroesFor } from "./candidates";

const countItems = (ids: readonly number[]): number =>
  ids.reduce((total, id) => total + world.data.bag.getItemCountByBaseId(id), 0);

/** The star cards that stand for heroes of a camp and star. That of any camp counts only where the camp has one itself. */
function countStarCards(camp: number, star: number): number {
  const cards = starCardsFor(camp, star);
  const isServed = camp === camps.ALL || cards.some(card => card.camp !== camps.ALL);
  return isServed ? countItems(cards.map(({ id }) => id)) : 0;
}

/** How many heroes who can be used up, and cards in place of heroes, there are for a cost of a camp and star. */
export function countAvailable(
  camp: number,
  star: number,
  exclude: number,
  isTaken: (heroId: number) => boolean,
): number {
  const heroes = heroesFor({ index: 0, id: 0, exclude, count: 0, camp, star });
  const free = heroes.filter(hero => !hero.disOper() && !isTaken(hero.OnlyID));
  return free.length + countStarCards(camp, star);
}

/** Whether the player has as much as a cost takes, whoever stands in line-ups and whoever it is for. */
export function isHeld({ hero, item, items, camp, star, count }: Cost): boolean {
  if (item) return countItems(items ?? [item.id]) >= count;
  const heroes = heroesFor({ index: 0, id: hero?.id ?? 0, exclude: 0, count, camp, star });
  return heroes.length + (hero ? 0 : countStarCards(camp, star)) >= count;
}

/** For each cost, whether the player has what it takes. Heroes who pay for one that names them don't count for the next. */
export function findReady(costs: readonly Cost[], exclude: number): boolean[] {
  const taken = new Set<number>();
  const takeNamed = (template: number, count: number): boolean => {
    const free = CardTool.getCardsById(template, exclude).filter(hero => !taken.has(hero.OnlyID) && !hero.disOper());
    for (const { OnlyID } of free.slice(0, count)) taken.add(OnlyID);
    return free.length >= count;
  };
  return costs.map(({ hero, item, items, camp, star, count }) => {
    if (hero) return takeNamed(hero.id, count);
    if (item) return countItems(items ?? [item.id]) >= count;
    return countAvailable(camp, star, exclude, heroId => taken.has(heroId)) >= count;
  });
}
