/*
 * Shows how far the player is towards a number of beaten foes, with the rewards for it. Its one
 * button has three states, which render labels and operate acts on: claim when ready, go back to
 * the map when not, and disabled once claimed.
 */
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { FRiftKillingRwdPanel, isReady, type KillTarget } from "./FRiftKillingRwdPanel";

interface Parts {
  labDesc: Label;
  labProg: Label;
  prog: ProgressBar;
  listRwds: List;
  btnOper: Button;
}

/** A number of beaten foes that is worth something. */
export class FRiftKillingRwdCell extends ListCell<KillTarget, Parts> {
  protected override prepare(): void {
    this.parts.btnOper.on("click", this, this.operate);
  }

  protected override render(target: KillTarget): void {
    const { labDesc, labProg, prog, listRwds, btnOper } = this.parts;
    const { killedNum, got, tpl } = target;
    labDesc.text = tpl.desc;
    labProg.text = `${killedNum}/${tpl.reqNum}`;
    // Capped because the count can run past the goal: 12 of 10 reads "12/10" while the bar stays
    // at 1.
    prog.value = Math.min(1, killedNum / tpl.reqNum);
    listRwds.array = ItemTool.splitAsItems(tpl.rwdInfo);
    btnOper.disabled = got;
    // The order matters: a claimed target is asked about first, so it is never offered again.
    btnOper.label = got ? "已领取" : isReady(target) ? "领取" : "前往";
  }

  private operate(): void {
    // Read at the tap, as the cell may have been given another target since the listener was
    // added.
    const target = this.dataSource!;
    if (isReady(target)) SysRef.fRiftManager.getKillingRwdReq(target.tpl.id);
    else FRiftKillingRwdPanel.getMe().closeMe();
  }
}
