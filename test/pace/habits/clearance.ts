import type { Item } from "#server/feature";
import type { Gamer } from "../Gamer";

/** Who has fewer free cells in his bag soon finds nothing on the hunt. */
const spareCells = 40;

/** Makes room in a full bag: pieces that nobody wears are sold or melted, and the others wait in the warehouse. */
export function clearance(me: Gamer): void {
  const { bag } = me.player;
  if (bag.cells - bag.all.length >= spareCells) return;
  const rows = me.world.tables.get("mydb_item_base_tbl_utf8");
  const rowOf = ({ dwBaseID }: Item) => rows.find(dwBaseID)!;
  const pieces = bag.all.filter(item => rowOf(item).number("最大叠加数量") === 1);
  const goods = pieces.filter(item => rowOf(item).pairs("卖出价格").length);
  if (goods.length) me.ask("3.105", { itemOnlyIds: goods.map(({ i64ItemID }) => i64ItemID) }, 10);
  for (const { i64ItemID, dwCount } of pieces.filter(item => !goods.includes(item)))
    if (!me.ask("3.30", { item64id: [i64ItemID], itemid: 0, delnum: 0 }, 2))
      me.ask("3.8", { items: [{ i64id: i64ItemID, itemnum: dwCount }] }, 2);
}
