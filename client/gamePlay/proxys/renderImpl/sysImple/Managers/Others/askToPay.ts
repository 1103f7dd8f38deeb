import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { CoinType } from "../shop/CoinType";
import { CostMessageBox } from "./CostMessageBox";

/** Asks whether ingots may pay for something whose button one can also tap by chance. Who has too few only hears so. */
export function askToPay(name: string, price: number, pay: () => void): void {
  if (world.data.wealth.yb < price) return pay();
  const desc = RTTool.cStr(`是否花费元宝购买【${name}】？`, "#87655e", 28);
  CostMessageBox.getMe().open({ desc, coin: CoinType.YB, num: price, fun: pay });
}
