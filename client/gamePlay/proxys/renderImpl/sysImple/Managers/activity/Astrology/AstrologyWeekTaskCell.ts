/*
 * Draws one day of the card with its text, its rewards and a button, and asks the server for the
 * reward when the button is pressed. The cell changes nothing itself: `render` shows the state it
 * is handed.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { StarDay } from "#client/gamePlay/rules/astrology";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { stZhanXingDestinyOperate as codes } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { claimState, showClaim } from "../../Others/showClaim";
import { AstrologyCmd } from "./AstrologyCmd";

/** A day of the week card. */
export interface CardDay {
  readonly tpl: StarDay;
  /**
   * The card is bought and the day has come; this stays true once the reward is taken.
   */
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

export class AstrologyWeekTaskCell extends ListCell<
  CardDay,
  { btnOper: ScaleButton; labReqDesc: HtmlText; listItem: List }
> {
  protected override prepare(): void {
    this.parts.btnOper.on("click", this, this.claim);
  }

  protected override render({ tpl, canGet, hasGet }: CardDay): void {
    const { btnOper, labReqDesc, listItem } = this.parts;
    labReqDesc.html = StrTools.formatHTML(tpl.desc);
    listItem.array = ItemTool.splitAsItems(tpl.rwd);
    showClaim(btnOper, undefined, claimState(canGet, hasGet), { wait: "领取" });
  }

  private claim(): void {
    // Read at the moment of the press, so a cell that has been given another row claims that row's
    // day. The day itself is sent, not the place in the list, because the list is sorted by state.
    const { days: index } = this.dataSource!.tpl;
    SysRef.sendRpcNotice(AstrologyCmd.REQ_ZHANXING_OPERATE, { optype: codes.OP_WEEKCARD, index });
  }
}
