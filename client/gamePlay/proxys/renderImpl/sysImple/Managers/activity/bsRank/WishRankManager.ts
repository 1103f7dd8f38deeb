/*
 * Sets up the wish race on top of RacePage, which shows the page, the places and the packs from
 * the values given here. Its count comes by RET_SYNC_WISH and is handed to learnSpent, and its
 * link opens the window where wishes are made.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing } from "../../ManagerBase";
import { RDType } from "../../Others/RDType";
import { RankType } from "../../rank/RankType";
import { ActivityType } from "../ActivityType";
import { FateRankCmd } from "./FateRankCmd";
import { RacePage } from "./RacePage";

/** Who makes most wishes. */
export class WishRankManager extends RacePage {
  constructor() {
    // Race keeps this object as _race and reads it whenever it needs an id. ranking picks this
    // race's answers out of those for all rankings, and together with prizes it selects the prize
    // rows.
    super({
      family: ActivityType.BS_WISH_RANK,
      button: BtnID.BS_WISH_RANK,
      dot: RDType.BS_WISH_RANK,
      homePlace: 3,
      rules: 1089,
      ranking: RankType.BS_WISH_RANK,
      prizes: 4,
      currency: "许愿福袋",
      heading: "tx_xhxyfd.png",
      background: "ui/common/bg_xyds.jpg",
      title: "许愿大师",
      linkName: "我要许愿",
      packsName: "许愿礼包",
      go: () => SysRef.wishSummonMan.openMe(),
    });
  }

  protected override readonly hears = hearing({
    [FateRankCmd.RET_SYNC_WISH]: ({ value }) => this.learnSpent(value),
  });
}

provideManager("wishRankManager", WishRankManager);
