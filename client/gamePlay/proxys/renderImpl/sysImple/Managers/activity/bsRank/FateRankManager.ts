/*
 * Sets up the divination race: its ids, texts and pictures go to RacePage, which together with
 * Race does the work of the page. What the class adds is the notice that brings the amount spent,
 * and its own caption for that amount.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing } from "../../ManagerBase";
import { RDType } from "../../Others/RDType";
import { RankType } from "../../rank/RankType";
import { ActivityType } from "../ActivityType";
import { FateRankCmd } from "./FateRankCmd";
import { RacePage } from "./RacePage";

/** Who spends most on divinations. */
export class FateRankManager extends RacePage {
  constructor() {
    super({
      family: ActivityType.BS_FATE_RANK,
      button: BtnID.BS_FATE_RANK,
      dot: RDType.BS_FATE_RANK,
      homePlace: 1,
      rules: 1119,
      ranking: RankType.BS_FATE,
      prizes: 2,
      currency: "阅历",
      heading: "tx_xhyl.png",
      background: "ui/common/bg_ylxh.jpg",
      title: "占卜大师",
      linkName: "我要占卜",
      packsName: "占卜礼包",
      // The manager is looked up at the click, so it needn't be there when this race is made.
      go: () => SysRef.divineManager.openMe(),
    });
  }

  protected override readonly hears = hearing({
    // The amount is called thevalue in this notice, while the tomb, lottery and wish races read
    // value.
    [FateRankCmd.RET_SYNC_ZB]: ({ thevalue }) => this.learnSpent(thevalue),
  });

  override initPanel(): void {
    super.initPanel();
    // Comes after the base has filled in the title, link and background; it changes just the
    // caption beside the number.
    this._ui.labNumTitle.text = "阅历消耗数量：";
  }
}

provideManager("fateRankManager", FateRankManager);
