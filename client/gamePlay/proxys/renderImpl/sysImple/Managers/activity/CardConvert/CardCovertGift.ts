/*
 * Offers the recharge packs that belong to the hero trade, opened from the trade page with that
 * page's sub-rows.
 */
import { readInts } from "#client/game/resource/format/lists";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { provideManager } from "#sys/SysRef";
import { rmblibaoUI } from "#ui/rmblibaoUI";
import { PackPanel } from "../others/PackPanel";

/** The packs of those who give heroes for others. */
export class CardCovertGift extends PackPanel<rmblibaoUI> {
  constructor() {
    super(rmblibaoUI, "rmblibao", "", false);
  }

  showPanel([line]: readonly ActivityLine[]): void {
    // Just the first sub-row counts; its bgRes lists the packs, separated by "|".
    this.offer(readInts(line?.bgRes, "|"), "兑换礼包");
  }
}

provideManager("cardCovertGift", CardCovertGift);
