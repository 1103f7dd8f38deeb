import { readPairs } from "#client/game/resource/format/lists";
import { camps, fits, readCampCosts } from "#client/gamePlay/rules/camps";
import { type Hero, HeroBook, type Obstacle, type Player } from "#server/feature";

/** What a player gives for something that takes heroes. */
export interface Payment {
  /** For the cost in heroes of a template. */
  named: readonly number[];
  /** For the cost by camp and star. */
  others: readonly number[];
  /** Star cards for that cost, one entry a card. */
  cards: readonly number[];
}

/** Both costs as their columns say. */
export interface Price {
  named: string;
  others: string;
}

/** What can be wrong with a payment. */
export type Mistake = Obstacle | "unknown" | "repeated" | "self" | "wrong" | "tooMany" | "tooFew" | "noCard";

/** One hero, or a card that stands for any hero of a camp and star. */
interface Unit {
  camp: number;
  star: number;
}

/** Refuses the request for what is wrong. */
type Stop = (mistake: Mistake) => never;

/**
 * Takes the star cards of a payment, and gives the heroes in it, who are still there. It must be exactly the price.
 * `target` is the hero for whom all this is given.
 */
export function accept(
  player: Player,
  { named, others, cards }: Payment,
  price: Price,
  stop: Stop,
  target?: Hero,
): Hero[] {
  const ids = [...named, ...others];
  if (new Set(ids).size < ids.length) stop("repeated");
  const find = (id: number): Hero => player.heroes.find(id) ?? stop("unknown");
  const heroes = ids.map(find);
  if (target && heroes.includes(target)) stop("self");
  const [obstacle] = heroes.flatMap(hero => player.heroes.obstaclesOf(hero));
  if (obstacle) stop(obstacle);

  checkNamed(
    named.map(id => find(id).cardid),
    price.named,
    stop,
  );
  const book = HeroBook.of(player.world.tables);
  const units: Unit[] = [
    ...others.map(id => player.heroes.formOf(find(id))),
    ...cards.map(card => book.starCard(card) ?? stop("wrong")),
  ];
  checkOthers(units, price.others, stop);
  for (const card of cards) if (!player.bag.take(card, 1)) stop("noCard");
  return heroes;
}

function checkNamed(given: readonly number[], price: string, stop: Stop): void {
  const wanted = readPairs(price);
  if (given.some(template => wanted.every(({ type }) => type !== template))) stop("wrong");
  for (const { type, value } of wanted) {
    const count = given.filter(template => template === type).length;
    if (count !== value) stop(count > value ? "tooMany" : "tooFew");
  }
}

/** The narrowest costs choose first, and cards that stand for any camp are kept for last. */
function checkOthers(given: readonly Unit[], price: string, stop: Stop): void {
  const wanted = readCampCosts(price).sort((a, b) => breadthOf(a.camp) - breadthOf(b.camp));
  const total = wanted.reduce((sum, { count }) => sum + count, 0);
  let left = [...given].sort((a, b) => breadthOf(a.camp) - breadthOf(b.camp));
  for (const { camp, star, count } of wanted) {
    const isMeant = (unit: Unit): boolean =>
      unit.camp === camps.ALL ? unit.star === star : fits(unit.camp, camp, unit.star, star);
    let missing = count;
    // heroes of one form are the same unit here, so they are counted and not looked up
    left = left.filter(unit => missing === 0 || !isMeant(unit) || missing-- === 0);
  }
  if (left.length) stop(given.length > total ? "tooMany" : "wrong");
  if (given.length < total) stop("tooFew");
}

/** One camp, then the groups of camps, then any. */
const breadthOf = (camp: number): number => (camp === camps.ALL ? 2 : camp >= camps.NUM ? 1 : 0);
