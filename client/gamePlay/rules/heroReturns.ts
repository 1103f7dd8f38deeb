// What the player gets back for a hero who is used up, set back, split, sacrificed or turned back to a lower star. The
// ways differ in what they count and in how they list it, but all count the same things: his levels, his rank, his star
// tasks, his skills, his elixirs and what he wears. Screens show these lists before the player decides, and the server
// gives what they say.
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { camps, readCampCosts } from "./camps";
import { sumAttributes as sum } from "./combatPower";
import type { HeroLevel, HeroRank, LearnedSkill, LimitedRollBack, RollBack, Sacrifice, StarTask } from "./heroTables";

/** So many of an item. */
export interface Return extends Pair {
  /** The camp that awakened equipment is marked with. */
  mark?: number;
  /** The template of the hero whom the item stands for. */
  hero?: number;
}

/** Which items stand for other things; the client and the server look it up in their tables. */
export interface ItemsOf {
  /** A currency; an item stands for itself. */
  coin(type: number): number;
  /** A hero: the card of his family. */
  hero(template: number): number;
  /** Any hero of a camp and star; nothing where there is no such card. */
  starCard(camp: number, star: number): number | undefined;
}

/** All that was put into a hero. Lists of pairs name items. */
export interface Investment {
  /** The row of his level. */
  level: HeroLevel | undefined;
  /** The row of his rank; nothing at rank 0. */
  rank: HeroRank | undefined;
  /** The star tasks that are done. */
  tasks: readonly StarTask[];
  /** The items that he chose for them, as far as they haven't been returned. */
  seals: readonly Pair[];
  skills: readonly Pick<LearnedSkill, "itemRecovery">[];
  elixirs: readonly Pair[];
  /** Equipment in the slots 0 to 3. */
  gear: readonly Return[];
  /** Slot 4. */
  treasure: readonly Return[];
  /** Divine gear, slots 6 to 9. */
  divineGear: readonly Return[];
  fates: readonly Pair[];
  runes: readonly Pair[];
  curios: readonly Pair[];
}

/** A list in which some things get an entry of their own and others are added to what is there. */
class Returns {
  readonly list: Return[] = [];

  constructor(private readonly _itemsOf: ItemsOf) {}

  append(...things: readonly Return[]): void {
    this.list.push(...things);
  }

  /** So many heroes, each with an entry of his own. */
  giveHeroes(template: number, count: number): void {
    const card = { type: this._itemsOf.hero(template), value: 1, hero: template };
    for (let i = 0; i < count; i++) this.append({ ...card });
  }

  /** Stars and counts of cards that stand for any hero of a camp. */
  giveCards(camp: number, cards: readonly Pair[]): void {
    for (const { type: star, value } of cards) {
      const card = this._itemsOf.starCard(camp, star);
      if (card) this.append({ type: card, value });
    }
  }

  /** The heroes that star tasks have taken. */
  giveTaskHeroes(tasks: readonly StarTask[]): void {
    for (const { cardCost1, cardCost2 } of tasks) {
      for (const { type, value } of readPairs(cardCost1)) this.giveHeroes(type, value);
      const [cost] = readCampCosts(cardCost2);
      const card = cost && this._itemsOf.starCard(cost.camp === camps.YINYANG ? camps.ALL : cost.camp, cost.star);
      if (card) this.merge([{ type: card, value: cost.count }]);
    }
  }

  /** Currencies come as their items. */
  merge(things: readonly Pair[]): void {
    for (const thing of things) {
      const type = this._itemsOf.coin(thing.type);
      const place = this.list.findIndex(entry => entry.type === type);
      if (place < 0) this.list.push({ type, value: thing.value });
      else this.list[place] = { ...this.list[place], value: this.list[place].value + thing.value };
    }
  }
}

const byType = (a: Pair, b: Pair): number => a.type - b.type;

/** How much more one total is than another, for each of its currencies or items. */
function more(higher: string, lower = ""): Pair[] {
  const less = sum(readPairs(lower));
  return sum(readPairs(higher)).map(({ type, value }) => ({
    type,
    value: value - (less.find(cost => cost.type === type)?.value ?? 0),
  }));
}

/** What all levels up to one cost more than those up to another. */
const between = (higher: HeroLevel, lower: HeroLevel | undefined): Pair[] => more(higher.totalCost, lower?.totalCost);

/** For a hero who is a cost, of a star-up for instance: everything, in the order of the items. */
export function returnsOfUsedUp(hero: Investment, itemsOf: ItemsOf): Return[] {
  const returns = new Returns(itemsOf);
  const { level, rank, tasks, skills } = hero;
  returns.merge(readPairs(level?.totalCost));
  returns.merge([...readPairs(rank?.totalCostWealth), ...readPairs(rank?.totalCostItem)]);
  for (const { cardCost1, cardCost2, itemCost1, itemCost2 } of tasks) {
    returns.merge(readPairs(cardCost1).map(({ type, value }) => ({ type: itemsOf.hero(type), value })));
    const [cost] = readCampCosts(cardCost2);
    const card = cost && itemsOf.starCard(cost.camp, cost.star);
    if (card) returns.merge([{ type: card, value: cost.count }]);
    returns.merge([...readPairs(itemCost1), ...readPairs(itemCost2)]);
  }
  returns.merge([...hero.gear, ...hero.fates, ...hero.runes, ...hero.treasure]);
  returns.merge(skills.flatMap(({ itemRecovery }) => itemRecovery));
  returns.merge([...hero.elixirs, ...hero.curios]);
  return returns.list.filter(({ value }) => value > 0).sort(byType);
}

/** What a hero's levels and his rank have cost. */
function returnsOfGrowth(returns: Returns, { level, rank }: Investment): void {
  returns.merge(sum(readPairs(rank?.totalCostWealth)).sort(byType));
  returns.merge(readPairs(rank?.totalCostItem));
  if (level && level.id > 1) returns.merge(sum(readPairs(level.totalCost)).sort(byType));
}

/** For a hero who is set back to his first level and rank; `runes` are those whose slots he loses. */
export function returnsOfRebirth(hero: Investment, runes: readonly Pair[], itemsOf: ItemsOf): Return[] {
  const returns = new Returns(itemsOf);
  returnsOfGrowth(returns, hero);
  returns.append(...runes);
  return returns.list;
}

/** For a hero who is split; `resolveItem` stands in the row of his form. */
export function returnsOfResolve(hero: Investment, resolveItem: string, itemsOf: ItemsOf): Return[] {
  const returns = new Returns(itemsOf);
  returns.append(...readPairs(resolveItem));
  returnsOfGrowth(returns, hero);
  return returns.list;
}

/** For heroes who are sacrificed, each with the row of his star. Of their levels only those above `kept` come back. */
export function returnsOfSacrifice(
  heroes: readonly { hero: Investment; row: Sacrifice | undefined }[],
  kept: HeroLevel | undefined,
  itemsOf: ItemsOf,
): Return[] {
  const returns = new Returns(itemsOf);
  for (const { hero, row } of heroes) {
    returns.merge([...readPairs(row?.cost1), ...readPairs(row?.cost2)]);
    for (const { rwd1, rwd2 } of hero.tasks) returns.merge([...readPairs(rwd1), ...readPairs(rwd2)]);
    returns.append(...sum(hero.elixirs));
    if (hero.level && kept && hero.level.id > kept.id) returns.merge(between(hero.level, kept));
  }
  return returns.list;
}

/** The family and camp of a hero who is turned back. */
export interface Family {
  camp: number;
  /** The template of the family at a star. */
  formOf(star: number): number;
}

/** The camp of the cards that come back for heroes of a camp; chaos has none of its own. */
const cardCamp = (camp: number): number => (camp === camps.CHAOS ? camps.ALL : camp);

/** What a hero returns with his stars, besides cards: what his tasks took, his skills, and all that he wears. */
function returnStar(returns: Returns, hero: Investment, items: readonly Pair[]): void {
  returns.giveTaskHeroes(hero.tasks);
  returns.append(...items.filter(({ type }) => type), ...hero.seals);
  returns.merge(hero.tasks.flatMap(({ itemCost1, itemCost2 }) => [...readPairs(itemCost1), ...readPairs(itemCost2)]));
  returns.append(...hero.gear, ...hero.fates, ...hero.treasure, ...hero.runes);
  returns.append(...sum(hero.skills.flatMap(({ itemRecovery }) => itemRecovery)));
}

/** For a hero who is turned back to a lower star, by the row of his star. He keeps his levels up to `kept`. */
export function returnsOfRollBack(
  hero: Investment,
  { camp, formOf }: Family,
  row: RollBack,
  kept: HeroLevel | undefined,
  itemsOf: ItemsOf,
): Return[] {
  const returns = new Returns(itemsOf);
  for (const { type: star, value } of row.oneSelfCard) returns.giveHeroes(formOf(star), value);
  returns.giveCards(cardCamp(camp), row.zoneCard);
  returns.giveCards(camps.ALL, row.commonCard);
  returnStar(returns, hero, row.recoveryItem);
  if (hero.level && kept && hero.level.id > kept.id) returns.merge(between(hero.level, kept));
  returns.append(...sum(hero.elixirs), ...hero.curios, ...hero.divineGear);
  return returns.list;
}

/** The rank that a hero keeps whom an activity turns back. */
export const keptRank = 5;

/** The hero after the swap, and what else he keeps. */
export interface Kept {
  star: number;
  level: HeroLevel | undefined;
  rank: HeroRank | undefined;
  /** How much of the cost of his other levels comes back, in ten-thousandths. */
  rate: number;
}

/** The camp of a hero, and the copies of himself that his family takes for a star: "hero_count|...". */
export interface Copies {
  camp: number;
  copiesFor(star: number): string | undefined;
}

/** The same during an activity: he keeps more, and other heroes come back as cards of his camp. */
export function returnsOfLimitedRollBack(
  hero: Investment,
  { camp, copiesFor }: Copies,
  row: LimitedRollBack,
  kept: Kept,
  itemsOf: ItemsOf,
): Return[] {
  const returns = new Returns(itemsOf);
  for (let star = row.star - 1; star >= kept.star; star--)
    for (const { type, value } of readPairs(copiesFor(star))) returns.giveHeroes(type, value);
  returns.giveCards(cardCamp(camp), row.zoneCommonCard);
  returnStar(returns, hero, row.recoveryItem);
  if (hero.level && kept.level && hero.level.id > kept.level.id)
    returns.merge(
      between(hero.level, kept.level).map(({ type, value }) => ({
        type,
        value: Math.ceil((value * kept.rate) / 10_000),
      })),
    );
  if (hero.rank && kept.rank && hero.rank.id >= kept.rank.id) {
    returns.merge(more(hero.rank.totalCostWealth, kept.rank.totalCostWealth));
    returns.merge(more(hero.rank.totalCostItem, kept.rank.totalCostItem));
  }
  returns.append(...sum(hero.elixirs), ...hero.curios, ...hero.divineGear);
  return returns.list;
}
