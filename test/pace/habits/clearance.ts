import type { Item } from "#server/feature";
import type { Gamer } from "../Gamer";

/** Who has fewer free cells in his bag soon finds nothing on the hunt. */
const spareCells = 40;

const idsOf = (items: readonly Item[]): number[] => items.map(({ i64ItemID }) => i64ItemID);

/** Makes room in a full bag: pieces that nobody wears are sold or broken up, and the others wait in the warehouse. */
export function clearance(me: Gamer): void {
  const { bag } = me.player;
  if (bag.cells - bag.all.length >= spareCells) return;
  const rows = me.world.tables.get("mydb_item_base_tbl_utf8");
  const rowOf = ({ dwBaseID }: Item) => rows.find(dwBaseID)!;
  const goods = bag.all.filter(
    item => rowOf(item).number("最大叠加数量") === 1 && rowOf(item).pairs("卖出价格").length,
  );
  // nobody buys a piece with a gem in it
  for (const { i64ItemID } of goods.filter(({ gemstoneID }) => gemstoneID))
    me.ask("3.96", { itemOnlyId: i64ItemID }, 2);
  if (goods.length) me.ask("3.105", { itemOnlyIds: idsOf(goods) }, 10);
  const artifacts = me.world.tables.get("mydb_xianqi_tbl").rows.map(row => row.number("仙器ID"));
  const pieces = bag.all.filter(item => rowOf(item).number("最大叠加数量") === 1);
  for (const item of pieces) {
    const { i64ItemID, dwBaseID, dwCount } = item;
    const ids = [i64ItemID];
    const isGone = artifacts.includes(dwBaseID)
      ? me.ask("2.104", { itemonlyids: ids }, 2)
      : me.ask("3.108", { itemids: ids }, 2) || me.ask("3.30", { item64id: ids, itemid: 0, delnum: 0 }, 2);
    if (!isGone) me.ask("3.8", { items: [{ i64id: i64ItemID, itemnum: dwCount }] }, 2);
  }
}
