import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroRow, ItemRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { readCampCosts } from "#client/gamePlay/rules/camps";

/** What a growth step takes: heroes of one form, any of a camp and star, or items. */
export interface Cost {
  count: number;
  hero?: HeroRow;
  /** Camp and star of the form, if the cost names one; both are 0 for items. */
  camp: number;
  star: number;
  /** The item; or the first of several of which any will do. */
  item?: ItemRow;
  items?: readonly number[];
}

/** A cost in a list: cells show it, and the player chooses in the picker what pays for it. */
export interface CostEntry extends Cost {
  /** Its place in the list, and in the picker. */
  index: number;
  /** The hero who grows; 0 when nobody is to be left out. */
  onlyid: number;
  curCount: number;
  /** The cost belongs to a star task, whose panel hears of the choice. */
  istask?: boolean;
  /** The player has what it takes. */
  tip?: boolean;
  noClick?: boolean;
}

/** The heroes that a star-up or a star task takes: "form_count|..." and "camp_star_count|...". */
export function readHeroCosts(forms: string, others: string): Cost[] {
  const named = readPairs(forms).map(({ type, value: count }) => {
    const hero = QueryTools.getTpl(type, "mydb_cardobj_tbl");
    return { hero, camp: hero?.camp ?? 0, star: hero?.star ?? 0, count };
  });
  return [...named.filter(({ hero }) => hero !== undefined), ...readCampCosts(others)];
}

/** So much of an item, or of any of several. */
export function itemCost(count: number, item: number, items?: readonly number[]): Cost {
  return { count, camp: 0, star: 0, item: QueryTools.getTpl(item, "mydb_item_base_tbl_utf8"), items };
}
