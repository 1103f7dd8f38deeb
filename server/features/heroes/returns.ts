import { type Investment, type Return, returnsOfUsedUp } from "#client/gamePlay/rules/heroReturns";
import { type Hero, HeroBook, type Player, refuse } from "#server/feature";
import type { Room } from "#server/world/Feature";
import type { InvestmentLists } from "#server/world/Heroes";

/** All that was put into a hero, for the rules that tell what comes back. */
function investmentOf(player: Player, hero: Hero): Investment {
  const book = HeroBook.of(player.world.tables);
  const seals = (hero.seals ?? []).flatMap(({ items }) => items);
  const lists: InvestmentLists = {
    level: book.level(hero.lev),
    rank: hero.insqua ? book.rank(hero.insqua) : undefined,
    tasks: book.doneTasks(hero),
    seals: seals.map(({ itemid: type, itemcount: value }) => ({ type, value })),
    skills: [],
    elixirs: [],
    ...nothingWorn(),
  };
  for (const { heroes } of player.world.features) heroes.investment?.(player, hero, lists);
  return lists;
}

/** These things are in the lists of returns, but they come back as they are when their hero is undressed. */
const nothingWorn = () => ({ gear: [], treasure: [], divineGear: [], fates: [], runes: [], curios: [] });

/** Refuses the request, since something has no room for what comes back. */
export type Full = (room: Room) => never;

/** Refuses with the code for the bag that is full; an answer has none for some of them. */
export const refuseFull =
  (codes: Readonly<Partial<Record<Room, number>>> & { bag: number }, stop: (code: number) => never = refuse): Full =>
  room =>
    stop(codes[room] ?? codes.bag);

/** Does what brings things into any bags, also such as were worn, and refuses when one of them can't hold them. */
export function withRoom<Value>(player: Player, full: Full, action: () => Value): Value {
  const rooms = [...player.world.features].flatMap(feature => Object.entries(feature.rooms));
  const before = rooms.map(([, left]) => left(player));
  const value = action();
  for (const [index, [room, left]] of rooms.entries())
    if (left(player) < Math.min(0, before[index])) full(room as Room);
  return value;
}

export interface GivingBack {
  heroes: readonly Hero[];
  /** The rule that also makes the list on the screen. */
  rule(investments: Investment[]): Return[];
  /** What happens to the heroes: they leave, or lose what was put into them. What they wear comes back by that. */
  letGo(): void;
  /** Without it, what finds no room comes by mail. */
  full?: Full;
}

/** Uses heroes up as the cost of something. What was put into them comes back, and `more` besides. */
export function useUp(player: Player, heroes: readonly Hero[], full: Full, more: readonly Return[] = []): void {
  const { itemsOf } = HeroBook.of(player.world.tables);
  giveBack(player, {
    heroes,
    rule: investments => [...investments.flatMap(investment => returnsOfUsedUp(investment, itemsOf)), ...more],
    letGo: () => player.heroes.remove(heroes),
    full,
  });
}

/** Lets heroes go and gives back what was put into them. Gives the list that the screen shows. */
export function giveBack(player: Player, { heroes, rule, letGo, full }: GivingBack): Return[] {
  const investments = heroes.map(hero => investmentOf(player, hero));
  const spent = rule(investments.map(investment => ({ ...investment, ...nothingWorn() })));
  const give = (): void => {
    letGo();
    for (const thing of spent) {
      if (thing.hero) for (let i = 0; i < thing.value; i++) player.heroes.add(thing.hero);
      else if (!full || player.fits([thing])) player.gain([thing]);
      // whatever has no place in the bag here is a hero
      else full(player.bag.fits([thing]) ? "heroes" : "bag");
    }
  };
  if (full) withRoom(player, full, give);
  else give();
  return rule(investments);
}
