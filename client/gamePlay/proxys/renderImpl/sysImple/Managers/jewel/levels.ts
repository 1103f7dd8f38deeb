import { world } from "#client/game/acg/logic/world";
import { SysRef } from "#sys/SysRef";

/** A treasure has another level, whether a hero wears it or it lies in the bag. */
export function applyLevel(treasure: number, level: number): void {
  SysRef.cardEquipManager.updateSingleInfo(treasure, "param1", level);
  const item = world.data.bag.items.get(treasure);
  if (!item) return;
  item.param1 = level;
  SysRef.bagManager?.refreshItems();
}
