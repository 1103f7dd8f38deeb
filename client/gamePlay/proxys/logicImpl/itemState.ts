import { world } from "#client/game/acg/logic/world";
import type { Item } from "./containers/Item";

/** True once the server's clock has reached the end of an item that can expire. */
export function expired({ baseInfo, endtime }: Pick<Item, "baseInfo" | "endtime">): boolean {
  return baseInfo.expireTime > 0 && Boolean(endtime) && world.data.srvSysSec >= endtime!;
}

/** Whether the player may use an item now. */
export function available(item: Pick<Item, "baseInfo" | "endtime">): boolean {
  return world.data.wealth.level >= item.baseInfo.reqLev && !expired(item);
}
