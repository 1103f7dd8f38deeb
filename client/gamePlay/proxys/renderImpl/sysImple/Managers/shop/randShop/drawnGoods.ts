import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { readParts } from "#client/gamePlay/rules/randomShops";
import type { ClickableItem } from "../../Others/IconGridNameCellL";
import { Price } from "../Price";
import type { RandShopRow } from "./RandShopTpl";

/** Goods that were drawn for the player. */
export interface DrawnGoods extends ClickableItem {
  /** Their shop and their place there. */
  readonly type: number;
  readonly id: number;
  readonly price: Price;
  /** 0 for as often as he likes. */
  readonly limit: number;
  readonly buyed: number;
  /** So often at once; 0 for any number. */
  readonly singleBuyMax: number;
  /** In ten thousandths, 0 for none. */
  readonly discount: number;
  /** When there will be others: bits of `resets`. */
  readonly resetType: number;
}

function priceIn(pack: number, item: number): Price {
  const row = TplTable.getTbl("mydb_shangdianpack_tbl").getTplUnits({ packID: pack }).at(-1);
  const [, , , price] = readParts(row?.items ?? "").find(([id]) => id === item) ?? [];
  return new Price(price ?? 0, row?.cost2 ?? 0, row?.cost1);
}

/** What the server has drawn, with what the shop's row says of each place. */
export function goodsIn(
  { type, items, resetType }: RandShopRow,
  drawn: readonly netData.pbSpecialShopItems[],
): DrawnGoods[] {
  const places = readParts(items);
  return drawn.map(({ itemid, itempack, itemcount, buyedcount }, id) => {
    const [, limit = 0, discount = 0, , singleBuyMax = 0] = places[id] ?? [];
    return {
      dwBaseId: itemid,
      dwCount: itemcount,
      canOperate: true,
      type,
      id,
      price: priceIn(itempack, itemid),
      limit,
      buyed: buyedcount,
      singleBuyMax,
      discount,
      resetType,
    };
  });
}

/** 8000 is "8折". */
export const discountWords = (discount: number): string => `${discount / 1000}折`;
