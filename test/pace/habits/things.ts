import type { Item } from "#server/feature";
import { fragments } from "#server/features/bag";
import type { Gamer } from "../Gamer";

/** Types in the item table: what is used up for what it holds, and boxes of which one thing is chosen. */
const opened = [3, 6];
const CHOICE = 15;

/** Opens what can be opened, makes heroes of their fragments, and looks at new heroes in the library, which pays for it. */
export function things(me: Gamer): void {
  const { player, world } = me;
  const typeOf = ({ dwBaseID }: Item): number =>
    world.tables.get("mydb_item_base_tbl_utf8").find(dwBaseID)!.number("类型");
  for (const item of [...player.bag.all]) {
    const { dwBaseID, i64ItemID, dwCount } = item;
    const type = typeOf(item);
    if (opened.includes(type)) me.ask("3.26", { nItemID: i64ItemID, nItemNum: dwCount }, 4);
    // another thing each time
    const itemid = me.battles % 3;
    if (type === CHOICE) me.ask("3.39", { dwBaseID, items: [{ itemid, itemcount: dwCount }] }, 6);
  }
  for (const [pieceid, pieces] of Object.entries(fragments.of(player))) {
    const count = Math.floor(pieces / world.tables.get("mydb_suipian_tbl").find(pieceid)!.number("消耗数量"));
    if (count) me.ask("3.43", { pieceid: Number(pieceid), count }, 6);
  }
  for (const heroId of new Set(player.heroes.all.map(({ cardid }) => cardid)))
    if (!me.heard("3.128").some(answer => answer.heroId === heroId)) me.ask("3.128", { heroId });
}
