/*
 * Gives `PackTab` the screen, resource name and title of the costume packs, while the creator
 * supplies activity type, sub-type and hub.
 */
import { yuanbaochoujiang3UI } from "#ui/yuanbaochoujiang3UI";
import type { ActFrameManager } from "../ActFrameManager";
import { PackTab } from "../others/PackTab";

/** The packs of the costume lottery. */
export class FashionLotteryGift extends PackTab<yuanbaochoujiang3UI> {
  constructor(type: number, subType: number, hub: ActFrameManager) {
    super(yuanbaochoujiang3UI, "yuanbaochoujiang3", type, subType, hub, "时装礼包");
  }
}
