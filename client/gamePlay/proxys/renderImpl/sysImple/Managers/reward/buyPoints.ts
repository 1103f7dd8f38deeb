import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SysRef } from "#sys/SysRef";
import { MessageBox } from "../messageBox/MessageBox";
import type { Pass } from "./Pass";
import { RewardCmd } from "./RewardCmd";

/** The constants that say how many points of a pass are sold at once for as many ingots, and what item they are. */
export interface PointSale {
  readonly price: number;
  readonly item: number;
}

const [PLAIN, NUMBER] = ["#87655e", "#3b9063"];

/** Asks whether the player wants points of a pass for his ingots, and buys them. */
export function buyPoints({ type }: Pass, sale: PointSale): void {
  const price = QueryTools.getConstant(sale.price);
  if (world.data.wealth.yb < price) return SendMsgTools.message("元宝不足");
  const { name } = QueryTools.readItemTemplate({ dwBaseId: QueryTools.getConstant(sale.item) }).baseInfo;
  const question = [
    RTTool.cStr("是否花费", PLAIN),
    RTTool.cStr(price, NUMBER),
    RTTool.cStr("元宝购买", PLAIN),
    RTTool.cStr(price, NUMBER),
    RTTool.cStr(name, PLAIN),
  ];
  MessageBox.showMsg(question.join(""), () => SysRef.sendRpcNotice(RewardCmd.REQ_BUY, { nType: type }));
}
