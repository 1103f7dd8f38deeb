import type { ICmdCustomizer } from "#client/game/acg/netconnection/business/ICmdCustomizer";
import type { OwnedItem } from "../containers/Item";
import { ItemCus } from "./ItemCus";

/** All items of a container. */
export interface BagRefresh {
  btPosition: number;
  /** Open pages. */
  btOpenCnt: number;
  /** Seconds until it can be sorted again. */
  dwSortCD: number;
  arItems: OwnedItem[];
}

export class BagRefreshCus implements ICmdCustomizer {
  customizeBody({ btPosition, btOpenCount, dwSortCD, items }: netData.stCretItems): BagRefresh {
    const customizer = new ItemCus();
    return {
      btPosition,
      btOpenCnt: btOpenCount,
      dwSortCD,
      arItems: items.map(item => customizer.customizeBody(item)),
    };
  }
}
