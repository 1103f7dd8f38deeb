/*
 * Asks for confirmation before a prize is claimed and sends the claim if the player agrees. The
 * caller passes the prize together with its floor: the prize is only shown, while the floor is
 * what the request carries. The screen is a general one, so its parts are switched on or off for
 * this question at each opening.
 */
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { combine2UI } from "#ui/combine2UI";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";
import { LuckyWelfareBagCmd } from "./LuckyWelfareBagCmd";

const CELL = 106;
const question = [
  RTTool.cStr("福袋奖励只能领取", "#87655e"),
  RTTool.cStr("1", "#3b9063"),
  RTTool.cStr("个，领取后福袋活动重置，是否确定领取该奖励？", "#87655e"),
].join("");

/** Asks before a prize is taken, since the climb ends with it. */
export class LuckyWelfareBagRwdPanel extends ManagerBase<combine2UI> {
  protected override readonly keepsOthers = true;
  private _prize?: netData.stDezhouData;
  private _floor = 0;

  static readonly getMe = single(() => create(LuckyWelfareBagRwdPanel, combine2UI, "luckyPrize", "", false));

  /**
   * A question still open when the day changes closes without sending anything.
   */
  protected override readonly hears = hearing({ [DAY_CHANGED]: () => this.closeMe() });

  /**
   * Both values must be stored before openMe, since afterOpen reads the prize.
   */
  open(prize: netData.stDezhouData, floor: number): void {
    this._prize = prize;
    this._floor = floor;
    this.openMe();
  }

  override afterOpen(): void {
    const { hBoxGold, labTips, boxContent, htmlContent, listItem } = this._ui;
    hBoxGold.visible = labTips.visible = false;
    boxContent.visible = true;
    htmlContent.html = question;
    // The assertions rely on open having been called with a prize that has an item.
    listItem.array = ItemTool.querySrvItems([this._prize!.item!]);
    UITools.centerList(listItem, CELL);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSure, btnCancel } = this._ui;
    // The floor goes out as nIndex, and the window closes without waiting for the answer.
    // Cancelling just closes it.
    if (target === btnSure) this.sendRpcNotice(LuckyWelfareBagCmd.REQ_DEZHOU_PRIZE, { nIndex: this._floor });
    if (target === btnSure || target === btnCancel) this.closeMe();
  }
}
