/*
 * Gathers the six tabs of the celebration under one entrance button and registers the hub as
 * `SysRef.hefuActFrame`. TabHub does the work; the getters tell it which activity, button and dot
 * are the hub's own. A new kind of tab needs a number in HefuType and an entry in initManager.
 */
import { provideManager } from "#sys/SysRef";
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

/** The hub of the celebration after servers were merged. */
export class HefuActFrame extends TabHub<HefuzhuUI> {
  /**
   * The place at which the main screen is given the hub's countdown.
   */
  protected override readonly homePlace = 8;

  constructor() {
    super(HefuzhuUI);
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
}

// Runs when the module is loaded, so it has to be imported before the hub is asked for; the test
// does so for this effect alone.
provideManager("hefuActFrame", HefuActFrame);
