/*
 * Describes one race to RacePage through a block of settings and registers the page as
 * godStoneRankManager. The one message handled here passes its num on to learnSpent; the rest of
 * the behaviour is inherited.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing } from "../../ManagerBase";
import { RDType } from "../../Others/RDType";
import { RankType } from "../../rank/RankType";
import { ActivityType } from "../ActivityType";
import { FateRankCmd } from "../bsRank/FateRankCmd";
import { RacePage } from "../bsRank/RacePage";

/** The tab of the bag with the stones. */
const STONES = 3;

/** Who re-rolls most divine stones. While it runs, that takes less essence. */
export class GodStoneRankManager extends RacePage {
  constructor() {
    super({
      family: ActivityType.GOD_STONE_RANK,
      button: BtnID.GOD_STONE_RANK,
      dot: RDType.GOD_STONE_RANK,
      homePlace: 2,
      rules: 1086,
      ranking: RankType.BS_GOD_STONE,
      prizes: 3,
      currency: "神石精华",
      heading: "tx_xhss.png",
      background: "ui/common/bg_ssjh.jpg",
      packsName: "重铸礼包",
      // SysRef.bagManager is looked up when the function runs, so the bag need not be registered
      // yet when this page is built.
      go: () => SysRef.bagManager.openBag(STONES),
    });
  }

  protected override readonly hears = hearing({
    [FateRankCmd.RET_SYNC_GODSTONE]: ({ num }) => this.learnSpent(num),
  });
}

provideManager("godStoneRankManager", GodStoneRankManager);
