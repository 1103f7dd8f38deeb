/*
 * Runs SuperCharge a second time as a limited activity. Only the main type and the hub differ, and
 * it is registered under a name of its own; all other behaviour is inherited.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { SuperCharge } from "../newSer/SuperCharge";
import "./LimitManager";

/** The same rewards among the activities that come round. */
export class SuperChargeDerive extends SuperCharge {
  override get MAIN_TYPE(): number {
    return ActivityType.LIMIT;
  }

  override get Master(): ActFrameManager {
    return SysRef.limitManager;
  }
}

provideManager("superChargeDerive", SuperChargeDerive);
