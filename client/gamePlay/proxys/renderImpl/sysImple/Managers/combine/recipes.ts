import { world } from "#client/game/acg/logic/world";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { EquipRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ItemInfo } from "../item/ItemInfo";
import type { KnownItem } from "../item/ItemTool";
import { CoinType } from "../shop/CoinType";

/** A piece of equipment that can be made of several others. */
export type Product = KnownItem & {
  equipInfo: EquipRow;
  /** The material, and how many it takes. */
  reqId: number;
  reqCnt: number;
  /** What one costs besides. */
  reqGold: number;
  /** The unit can be made now. */
  tip: boolean;
};

/** Ordinary equipment, by the column `type`. */
const ORDINARY = 1;

/** All products, in the order of their materials. */
export function readProducts(): Product[] {
  const rows = QueryTools.getTplList("mydb_item_equip_tbl") ?? [];
  return rows.filter(({ type, com }) => type === ORDINARY && com.length >= 2).map(toProduct);
}

/** The recipe stands with the material: the product, how many it takes, and the gold. */
function toProduct({ id, com }: EquipRow): Product {
  const [product, reqCnt, reqGold = 0] = com.map(Number);
  const item = QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: product, comEquipStar: true });
  return Object.assign(item as KnownItem & { equipInfo: EquipRow }, { reqId: id, reqCnt, reqGold, tip: false });
}

/** The bag's pieces of a kind that can be used up. */
export const usable = (itemId: number): Item[] =>
  (world.data.bag.getItemsByBaseId(itemId) ?? []).filter(({ gemstoneID }) => !gemstoneID);

/** Whether there is enough for one. */
export const canMake = ({ reqId, reqCnt, reqGold }: Product): boolean =>
  usable(reqId).length >= reqCnt && CoinType.getCoinNum(CoinType.GOLD) >= reqGold;

/** Some of a product. */
export interface Batch {
  product: Product;
  count: number;
}

/** What comes of making all that is possible, where each product is the next one's material; and what it costs. */
export function planAll(chain: readonly Product[]): { batches: Batch[]; gold: number } {
  const batches: Batch[] = [];
  let gold = 0;
  let made: Batch | undefined;
  for (const product of chain) {
    const count = Math.floor((usable(product.reqId).length + (made?.count ?? 0)) / product.reqCnt);
    if (!count && made) batches.push(made);
    made = count ? { product, count } : undefined;
    gold += count * product.reqGold;
  }
  if (made) batches.push(made);
  return { batches, gold };
}
