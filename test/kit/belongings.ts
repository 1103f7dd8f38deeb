import { addUp, type Pair } from "#client/game/resource/format/lists";
import { HeroBook, type Player } from "#server/feature";
import { fragments } from "#server/features/bag";

/** Things by their items in rising order, without those that come to nothing. */
export const inOrder = (things: readonly Pair[]): Pair[] =>
  addUp(things)
    .filter(({ value }) => value)
    .sort((a, b) => a.type - b.type);

/** Everything that a player has. Currencies and heroes count as the items that stand for them. */
function belongings(player: Player): Pair[] {
  const { bag, wallet, heroes, world } = player;
  const { itemsOf } = HeroBook.of(world.tables);
  const currencies = world.tables.get("mydb_ziyuanmeiju_tbl").rows.filter(row => row.number("VCT"));
  return addUp([
    ...bag.all.map(({ dwBaseID, dwCount }) => ({ type: dwBaseID, value: dwCount })),
    ...currencies.map(row => ({ type: row.number("对应物品"), value: wallet.get(row.number("VCT")) })),
    ...Object.entries(fragments.of(player)).map(([type, value]) => ({ type: Number(type), value })),
    ...heroes.all.map(({ cardid }) => ({ type: itemsOf.hero(cardid), value: 1 })),
  ]);
}

/** What something changes in all that a player has: losses are below 0. */
export function changesOf(player: Player, action: () => void): Pair[] {
  const before = belongings(player).map(({ type, value }) => ({ type, value: -value }));
  action();
  return inOrder([...before, ...belongings(player)]);
}
