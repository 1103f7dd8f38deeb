/*
 * Sets up the lottery race on top of RacePage, with its count coming from RET_SYNC_QIANKUN. Its
 * link leads to a tab of the limited events and not to a window of its own, and its page goes
 * without the packs button.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing } from "../../ManagerBase";
import { RDType } from "../../Others/RDType";
import { RankType } from "../../rank/RankType";
import { ActivityType } from "../ActivityType";
import { FateRankCmd } from "./FateRankCmd";
import { RacePage } from "./RacePage";

/** The tab of the lottery. */
const LOTTERY = 72;

/** Who draws most in the treasure lottery. */
export class QiankunDashi extends RacePage {
  constructor() {
    super({
      family: ActivityType.BS_QIANKUN_RANK,
      button: BtnID.BS_QIANKUN_RANK,
      dot: RDType.BS_QIANKUN_RANK,
      homePlace: 6,
      rules: 1176,
      ranking: RankType.BS_QIANKUN_RANK,
      prizes: 7,
      currency: "次抽奖",
      heading: "tx_cjcs.png",
      background: "ui/common/bg_qkds.jpg",
      title: "乾坤大师",
      linkName: "我要乾坤",
      packsName: "乾坤礼包",
      go: () => SysRef.limitManager.openByType(ActivityType.LIMIT, LOTTERY),
    });
  }

  protected override readonly hears = hearing({
    [FateRankCmd.RET_SYNC_QIANKUN]: ({ value }) => this.learnSpent(value),
  });

  override initPanel(): void {
    super.initPanel();
    // This lasts, since the base's renderPanel sets the button's picture but leaves visible alone.
    // It must follow super.initPanel, in keeping with the other set-up of the page.
    this._ui.btnGift.visible = false;
  }
}

provideManager("qiankundashi", QiankunDashi);
