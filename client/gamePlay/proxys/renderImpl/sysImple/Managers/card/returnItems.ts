import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Return } from "#client/gamePlay/rules/heroReturns";
import type { List } from "#engine/controls/List";
import type { ItemInfo } from "../item/ItemInfo";
import type { KnownItem } from "../item/ItemTool";
import { findHeroItem } from "./cardBase/investments";

/** The cell of an item with its name, and how many stand in a tray. */
const cell = { width: 106, height: 148 };
const [columns, rows] = [5, 2];

/** A hero among items: the card of his family with his own stars, and his level if that matters. */
export function heroItem(template: number, lev?: number): KnownItem {
  const item = QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: findHeroItem(template), dwCount: 1 });
  const { quality } = QueryTools.getTpl(template, "mydb_cardobj_tbl")!;
  const baseInfo = { ...item.baseInfo, cardID: template, quality };
  return { ...item, baseInfo, templateInfo: baseInfo, cardInfo: lev ? { lev } : undefined };
}

/** What comes back for heroes, as lists of items show it; heroes come as beginners. */
export const returnItems = (returns: readonly Return[]): KnownItem[] =>
  returns.map(({ type, value, mark, hero }) =>
    hero
      ? heroItem(hero, 1)
      : QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: type, dwCount: value, ...(mark !== undefined && { mark }) }),
  );

/** Shows items in a tray, which keeps its list in the middle. */
export function showInTray(list: List, items: readonly ItemInfo[]): void {
  const [across, down] = [Math.min(items.length, columns), Math.min(Math.ceil(items.length / columns), rows)];
  list.array = items;
  list.size(
    Math.max(0, across * (cell.width + list.spaceX) - list.spaceX),
    Math.max(0, down * (cell.height + list.spaceY) - list.spaceY),
  );
  list.scrollTo(0);
}
