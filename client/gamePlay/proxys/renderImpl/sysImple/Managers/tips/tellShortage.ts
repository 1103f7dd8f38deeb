import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemTool } from "../item/ItemTool";
import { CoinType } from "../shop/CoinType";
import { GetWayTip } from "./GetWayTip";

/** Says that something is missing, and where it comes from, if there is a way: an item, or else a currency. */
export function tellShortage(text: string, { id = 0, srcType = 0 }: { id?: number; srcType?: number }): void {
  SendMsgTools.message(text);
  if (!id) CoinType.getCoinWay(srcType);
  else if (ItemTool.getAccessList(QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: id })).length)
    GetWayTip.getMe().openID(id);
}
