/*
 * Sets up the pass of activity family 31 by handing TimedPass a screen, a reward pass and a
 * PassKind; all behaviour comes from that base. It shares its screen class with TimeZLManager,
 * which creates it, but has its own scene, wallet, tab, task list and dots.
 */
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { zhanling3UI } from "#ui/zhanling3UI";
import { RDType } from "../Others/RDType";
import { Pass } from "../reward/Pass";
import { RewardTagType } from "../reward/RewardTagType";
import { RewardType } from "../reward/RewardType";
import { TimedPass } from "./TimedPass";

/** The second pass that runs for some days. */
export class TimeZLDerive extends TimedPass<zhanling3UI> {
  constructor() {
    super(zhanling3UI, "zhanling3b", new Pass(RewardType.LIMIT2, WealthType.TIME_ZL_POINT1), {
      family: 31,
      tab: RewardTagType.LIMIT2,
      box: "boxTimezl1",
      tasks: 50,
      list: "info2",
      dots: {
        entrance: RDType.TIME_ZL1,
        rewards: RDType.TIME_ZL_RWD1,
        daily: RDType.TIME_ZL_DAILY1,
        weekly: RDType.TIME_ZL_WEEKLY1,
      },
    });
  }
}
