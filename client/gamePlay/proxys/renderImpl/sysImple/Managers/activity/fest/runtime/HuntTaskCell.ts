/*
 * Answers a look at a claimed chest with a short message, and leaves other chests to RewardChest.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { type ChestLine, RewardChest } from "../../RewardChest";

/** A chest for the adventure's tasks. */
export class HuntTaskCell extends RewardChest {
  protected override look(chest: ChestLine): void {
    if (chest.hasGet) SendMsgTools.message("已领取");
    else super.look(chest);
  }
}
