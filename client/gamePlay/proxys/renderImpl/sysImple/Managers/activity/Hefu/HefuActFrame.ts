import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { countDown, stopCountDown } from "#sys/Managers/Others/countDown";
import { provideManager, SysRef } from "#sys/SysRef";
import { HefuzhuUI } from "#ui/HefuzhuUI";
import { BtnID } from "../../funEntrance/BtnID";
import { RDType } from "../../Others/RDType";
import { ActivityType } from "../ActivityType";
import { TabHub } from "../TabHub";
import { HefuAccruedManager } from "./HefuAccruedManager";
import { HefuFeedBackManager } from "./HefuFeedBackManager";
import { HefuRewardManager } from "./HefuRewardManager";
import { HefuShopManager } from "./HefuShopManager";
import { HefuSignInManager } from "./HefuSignInManager";
import { HefuTaskManager } from "./HefuTaskManager";
import { HefuType } from "./HefuType";

/** The place of its countdown on the home screen. */
const COUNTDOWN = 8;

/** The hub of the celebration after servers were merged. */
export class HefuActFrame extends TabHub<HefuzhuUI> {
  constructor() {
    super(HefuzhuUI, "Hefuzhu");
  }

  override get MainID(): readonly number[] {
    return [ActivityType.HE_FU];
  }

  override get ButtonID(): number {
    return BtnID.HE_FU;
  }

  override get RdType(): number {
    return RDType.HEFU_TIP;
  }

  override initManager(): void {
    this.makeTabs({
      [HefuType.Accrued]: HefuAccruedManager,
      [HefuType.SignIn]: HefuSignInManager,
      [HefuType.Reward]: HefuRewardManager,
      [HefuType.FeedBack]: HefuFeedBackManager,
      [HefuType.Task]: HefuTaskManager,
      [HefuType.Shop]: HefuShopManager,
    });
  }

  protected override updateActState(state: netData.stNoticeOAInitInfo): void {
    super.updateActState(state);
    const [own] = this.ownStates;
    if (own) countDown(this, own.endtime, left => this.showOnHome(left));
    else stopCountDown(this);
  }

  private showOnHome(left: number): void {
    const format = left > inSeconds.day ? "[day]天[hh]小时" : "[hh]:[mm]:[ss]";
    SysRef.actEntranceManager?.setEndTime(COUNTDOWN, formatDuration(left, format));
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    hefuActFrame: HefuActFrame;
  }
}
provideManager("hefuActFrame", HefuActFrame);
