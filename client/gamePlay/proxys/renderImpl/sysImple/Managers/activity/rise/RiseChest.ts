/*
 * Draws one box of the climbing plan and answers a press on it. RisePanel builds the RiseReward
 * data and puts it into the list; the cell keeps no state of its own and reads dataSource afresh
 * at each press. A press therefore either reports, claims or previews, depending on the data last
 * drawn.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../Others/ListCell";
import { claimState, showChest } from "../../Others/showClaim";
import { ActivityCmd } from "../cmd/ActivityCmd";

/** A box of the plan. */
export interface RiseReward {
  readonly tpl: ActivityLine;
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

/** A box that opens with the points of the plan. Until then a click shows what is in it. */
export class RiseChest extends ListCell<RiseReward, { btnRwd: ScaleButton; imgTipRwd: Container; labCnt: Label }> {
  protected override prepare(): void {
    // Bound once per cell, not per render, since cells get new data again and again and would
    // otherwise answer one press several times.
    this.parts.btnRwd.on("click", this, this.press);
  }

  protected override render({ tpl, canGet, hasGet }: RiseReward): void {
    const { btnRwd, imgTipRwd, labCnt } = this.parts;
    showChest(btnRwd, imgTipRwd, claimState(canGet, hasGet));
    labCnt.text = tpl.param1;
  }

  private press(): void {
    // The claimed state is tested first because RisePanel leaves canGet true for as long as the
    // points suffice. In the other order an emptied box would be asked for again.
    const { tpl, canGet, hasGet } = this.dataSource!;
    if (hasGet) SendMsgTools.message("已领取过该奖励");
    else if (canGet) ActivityCmd.getSubActRwd(tpl.mainID, tpl.subID);
    else SysRef.risePanel.showRewards(tpl, this);
  }
}
