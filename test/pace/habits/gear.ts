/*
 * Dresses the team from the bag, hero by hero in team order, and merges only afterwards. The other
 * way round, a piece could be used up before anybody had the chance to wear it.
 */
import type { Item } from "#server/feature";
import type { Gamer } from "../Gamer";

/** Weapon, armour, boots and helmet. */
const slots = [0, 1, 2, 3];

/** The best pieces go to the strongest; three of one kind make a better one. */
export function gear(me: Gamer): void {
  const { bag } = me.player;
  const equipment = me.world.tables.get("mydb_item_equip_tbl");
  const worthOf = ({ dwBaseID }: Item): number => equipment.find(dwBaseID)!.number("评分");
  const inSlot = (items: readonly Item[], slot: number): Item[] =>
    items.filter(({ dwBaseID }) => equipment.find(dwBaseID)?.number("装备部位") === slot);
  for (const { cardonlyid, worn = [] } of me.team) {
    const better = slots.flatMap(slot => {
      const [now] = inSlot(worn, slot);
      const best = inSlot(bag.all, slot).sort((one, other) => worthOf(other) - worthOf(one))[0];
      // An empty slot counts as 0, and a tie keeps the worn piece: 120 against 120 changes
      // nothing, 121 does.
      return best && worthOf(best) > (now ? worthOf(now) : 0) ? [best.i64ItemID] : [];
    });
    if (better.length) me.ask("3.17", { i64EquipId: better, cardonlyid }, 4);
  }
  for (const equippos of slots) {
    const pieces = inSlot(bag.all, equippos);
    // One kind with three copies is enough for a batch request covering the slot.
    if (pieces.some(({ dwBaseID }) => bag.count(dwBaseID) >= 3)) me.ask("3.100", { isbatch: true, equippos }, 4);
  }
}
