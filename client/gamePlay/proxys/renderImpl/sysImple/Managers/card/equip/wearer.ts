import { SysRef } from "#sys/SysRef";
import type { ItemInfo } from "../../item/ItemInfo";

/** The own id of a piece: worn ones have it elsewhere than those of the bag. */
export const ownIdOf = ({ i64Id, i64ItemID }: ItemInfo & { i64ItemID?: number }): number => i64Id || i64ItemID || 0;

/** The hero who wears a piece; nothing for one of the bag. */
export function wearerOf(piece: ItemInfo): number | undefined {
  const wearer = SysRef.cardEquipManager?.getOnlyidByEquipId(ownIdOf(piece)) ?? -1;
  return wearer < 0 ? undefined : wearer;
}
