import type { ICmdCustomizer } from "#client/game/acg/netconnection/business/ICmdCustomizer";

/** Names the item and how many of it to use as the server wants it. */
export class ItemBatUseReqCus implements ICmdCustomizer {
  customizeBody({ i64ID, nCnt }: { i64ID: number; nCnt: number }): netData.stBatchUseItem {
    return { nItemID: i64ID, nItemNum: nCnt };
  }
}
