import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { CoinType } from "../shop/CoinType";
import { GetWayTip } from "./GetWayTip";

/** Says that something is missing, and where it comes from: an item, or else a currency. */
export function tellShortage(text: string, { id = 0, srcType = 0 }: { id?: number; srcType?: number }): void {
  SendMsgTools.message(text);
  if (id) GetWayTip.getMe().openID(id);
  else CoinType.getCoinWay(srcType);
}
