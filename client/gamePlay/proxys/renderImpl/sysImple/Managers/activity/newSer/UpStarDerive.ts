import { provideManager, SysRef } from "#sys/SysRef";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { UpStarReturn } from "../limit/UpStarReturn";
import "./NewSerManager";

/** The same rewards in the first weeks of a server. */
export class UpStarDerive extends UpStarReturn {
  override get MAIN_TYPE(): number {
    return ActivityType.NEWSER;
  }

  override get Master(): ActFrameManager {
    return SysRef.newSerManager;
  }
}

provideManager("upStarDerive", UpStarDerive);
