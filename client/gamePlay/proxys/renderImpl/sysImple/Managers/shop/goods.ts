import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import type { ClickableItem } from "../Others/IconGridNameCellL";
import { Price } from "./Price";
import type { ShopRow } from "./ShopTpl";

/** Goods of the mall as their cell shows them. */
export interface Goods extends ClickableItem {
  readonly row: ShopRow;
  /** How often the player has bought them since their limit began. */
  readonly gotted: number;
}

export const goodsOf = (row: ShopRow, gotted = 0): Goods => ({
  dwBaseId: row.dwBaseId,
  dwCount: row.dwCount,
  canOperate: true,
  row,
  gotted,
});

export function priceOf({ moneyType, price, itemCost: [item, amount] }: ShopRow): Price {
  return item ? new Price(amount, 0, item) : new Price(price, moneyType);
}

export const isSoldOut = ({ row: { limit }, gotted }: Goods): boolean => limit > 0 && gotted >= limit;

const limits = ["限购", "每日限购", "每周限购", "每月限购"];

/** The words before a limit, by the time for which it holds. */
export const limitWords = (resetType: number): string => limits[resetType] ?? limits[0];

/** The rows of goods that the player may see at his level. */
export function forLevel(rows: readonly ShopRow[]): readonly ShopRow[] {
  const level = MyLogicData.getLevel();
  return rows.filter(({ openLev }) => openLev <= level);
}

/** What gems cost besides the currency of their shop. */
export const jadeDust = new Price(1, 0, 206_087);
