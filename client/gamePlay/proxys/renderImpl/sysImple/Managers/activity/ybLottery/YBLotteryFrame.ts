/*
 * Joins the lottery's page to the shared activity entrance, passing on its families, button and
 * dot, and registers the class as ybLotteFrame.
 */
import { provideManager } from "#sys/SysRef";
import { Entrance } from "../Entrance";
import { YBLotteryAct } from "./YBLotteryAct";

const DRAWS = 2;

/** The entrance of the ingot lottery. */
export class YBLotteryFrame extends Entrance<YBLotteryAct> {
  constructor(families: readonly number[], button: number, dot: number) {
    super({ families, button, dot, kind: DRAWS, panel: YBLotteryAct });
  }
}

provideManager("ybLotteFrame", YBLotteryFrame);
