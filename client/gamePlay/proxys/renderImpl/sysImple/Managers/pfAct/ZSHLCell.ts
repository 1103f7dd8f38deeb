/*
 * Draws one recharge reward from the state that ZSHLManager worked out and sends the claim. The
 * cell changes nothing by itself: the answer and the new state reach ZSHLManager, which fills the
 * list again.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { PFActCmd } from "./PFActCmd";
import type { RoundReward } from "./ZSHLManager";

interface Parts {
  labReqDesc: HtmlText;
  listItem: List;
  btnOper: ScaleButton;
}

/** What a recharged amount brings, and the button that claims it. */
export class ZSHLCell extends ListCell<RoundReward, Parts> {
  protected override prepare(): void {
    // The method is handed over unbound, so the second argument is what makes `this` the cell
    // inside claim.
    this.parts.btnOper.on("click", this, this.claim);
  }

  protected override render({ tpl, isReached, got }: RoundReward): void {
    const { labReqDesc, listItem, btnOper } = this.parts;
    labReqDesc.html = StrTools.formatHTML(tpl.reqDesc);
    listItem.array = ItemTool.splitAsItems(tpl.rwd);
    // A row that isn't reached bears the same word as a claimable one; the button is then
    // disabled.
    showClaim(btnOper, undefined, claimState(isReached, got), { wait: "领取" });
  }

  private claim(): void {
    // The id of the row itself, such as 101, not its place in the list.
    const { id } = this.dataSource!.tpl;
    SysRef.sendRpcNotice(PFActCmd.REQ_GET_ZSHL_RWD, { getindex: id });
  }
}
