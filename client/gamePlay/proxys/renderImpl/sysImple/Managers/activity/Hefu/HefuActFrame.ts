import { world } from "#client/game/acg/logic/world";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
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

const DAY = 86_400_000;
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
    if (own) this._homeTimer.startCount(1000 * (own.endtime - world.data.srvSysSec));
    else this._homeTimer.stopCount();
  }

  protected override homeTimerLoop(left: number): void {
    const format = left > DAY ? "[day]天[hh]小时" : "[hh]:[mm]:[ss]";
    SysRef.actEntranceManager?.setEndTime(COUNTDOWN, TimerServer.formatByMiniSec(format, left, true));
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    hefuActFrame: HefuActFrame;
  }
}
provideManager("hefuActFrame", HefuActFrame);
