/*
 * Sets up the tomb race on top of RacePage, from its ids and texts to the place its link leads to.
 * The count arrives by RET_SYNC_MOJIN and goes to learnSpent, which stores it, updates the number
 * and, if the page is open, asks for the places again after a pause.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing } from "../../ManagerBase";
import { RDType } from "../../Others/RDType";
import { RankType } from "../../rank/RankType";
import { ActivityType } from "../ActivityType";
import { FateRankCmd } from "./FateRankCmd";
import { RacePage } from "./RacePage";

/** Who hunts most treasures in the tombs. */
export class MoJinRankManager extends RacePage {
  constructor() {
    super({
      family: ActivityType.BS_MOJIN_RANK,
      button: BtnID.BS_MOJIN_RANK,
      dot: RDType.BS_MOJIN_RANK,
      homePlace: 5,
      rules: 1171,
      ranking: RankType.BS_MOJIN_RANK,
      prizes: 6,
      currency: "摸金符",
      heading: "tx_mjcs.png",
      background: "ui/common/bg_mjph.jpg",
      title: "摸金大师",
      linkName: "我要摸金",
      packsName: "摸金礼包",
      go: () => SysRef.curioTrea.openMe(),
    });
  }

  protected override readonly hears = hearing({
    [FateRankCmd.RET_SYNC_MOJIN]: ({ value }) => this.learnSpent(value),
  });
}

// The name differs from the class: others reach this race as SysRef.mojinRank, so both sides must
// change together.
provideManager("mojinRank", MoJinRankManager);
