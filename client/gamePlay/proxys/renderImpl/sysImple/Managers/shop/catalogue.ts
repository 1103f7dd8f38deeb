import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { RandShopRow } from "./randShop/RandShopTpl";
import type { ShopRow } from "./ShopTpl";

/** A page of a shop, or a whole shop without pages. */
export interface Shelf {
  readonly name: string;
  /** The page's number; 0 for the shop itself. */
  readonly tab: number;
  readonly goods: readonly ShopRow[];
  /** The rows of a shop that stands here and draws its goods, one for each range of levels. */
  readonly drawn: readonly RandShopRow[];
}

export interface Shop extends Shelf {
  readonly tabs: readonly Shelf[];
}

/** Heroes are exchanged in a panel of their own. */
export const HEROES = 10;

const unique = (numbers: readonly number[]): number[] => [...new Set(numbers)].sort((a, b) => a - b);

/** All shops of the mall by their types, with those that draw their goods. */
export function readCatalogue(): ReadonlyMap<number, Shop> {
  const goods = TplTable.getTbl("mydb_ShopMall_tbl").getTplUnits();
  const drawn = TplTable.getTbl("mydb_suijishangdian_tbl").getTplUnits();
  const types = unique([...goods.map(({ type }) => type), ...drawn.map(({ type2 }) => type2)]);
  return new Map(
    types.map(type => [
      type,
      shopOf(
        goods.filter(row => row.type === type),
        drawn.filter(row => row.type2 === type),
      ),
    ]),
  );
}

function shopOf(goods: readonly ShopRow[], drawn: readonly RandShopRow[]): Shop {
  const tabs = unique([...goods, ...drawn].map(({ ptTab }) => ptTab)).filter(tab => tab !== 0 && tab !== HEROES);
  return {
    name: (goods[0] ?? drawn[0]).shopName,
    tab: 0,
    goods,
    drawn: drawn.filter(({ ptTab }) => ptTab === 0),
    tabs: tabs.map(tab => shelfOf(tab, goods.filter(isOn(tab)), drawn.filter(isOn(tab)))),
  };
}

const isOn =
  (tab: number) =>
  ({ ptTab }: { ptTab: number }): boolean =>
    ptTab === tab;

const shelfOf = (tab: number, goods: readonly ShopRow[], drawn: readonly RandShopRow[]): Shelf => ({
  name: goods[0]?.ptTabName ?? drawn[0].tabName,
  tab,
  goods,
  drawn,
});
