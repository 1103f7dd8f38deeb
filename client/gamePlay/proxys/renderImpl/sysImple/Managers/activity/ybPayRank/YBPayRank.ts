/*
 * Sets up a race in spending ingots: the constructor gives the shared race its activity family,
 * button, dot, rules, ranking and prizes, and the race does the rest with the amounts that arrive
 * here.
 */
import { provideManager } from "#sys/SysRef";
import { huodongzi7UI } from "#ui/huodongzi7UI";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing } from "../../ManagerBase";
import { RDType } from "../../Others/RDType";
import { RankType } from "../../rank/RankType";
import { ActivityType } from "../ActivityType";
import { FateRankCmd } from "../bsRank/FateRankCmd";
import { Race } from "../bsRank/Race";

/** Who spends most ingots. */
export class YBPayRank extends Race<huodongzi7UI> {
  constructor() {
    super(huodongzi7UI, {
      family: ActivityType.YB_PAY_RANK,
      button: BtnID.YB_PAY_RANK,
      dot: RDType.YB_PAY_RANK,
      homePlace: 4,
      rules: 1074,
      ranking: RankType.BS_YB_RANK,
      prizes: 5,
      currency: "元宝",
      heading: "tx_xhyb.png",
    });
  }

  /**
   * The notice brings the amount as num, and the inherited learnSpent takes it over.
   */
  protected override readonly hears = hearing({
    [FateRankCmd.RET_SYNC_YB]: ({ num }) => this.learnSpent(num),
  });
}

provideManager("ybPayRank", YBPayRank);
