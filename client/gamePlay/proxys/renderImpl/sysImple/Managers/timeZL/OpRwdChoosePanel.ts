/*
 * Lets the player pick one main reward of a ChosenPass and previews the selected one. showMe
 * stores the pass and a callback, and afterOpen selects the present choice. Only the confirm
 * button writes a new choice to the pass; closing the panel otherwise leaves it as it was.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { zhanlingzi1UI } from "#ui/zhanlingzi1UI";
import type { KnownItem } from "../item/ItemTool";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import type { ChosenPass } from "./ChosenPass";
import { mainRewards } from "./mainRewards";

/** The main rewards of a pass; the player takes one of them. */
export class OpRwdChoosePanel extends ManagerBase<zhanlingzi1UI> {
  protected override readonly keepsOthers = true;
  private _pass?: ChosenPass;
  private _chosen?: () => void;

  static readonly getMe = single(() => create(OpRwdChoosePanel, zhanlingzi1UI));

  /** Opens it with what he has chosen already. */
  showMe(pass: ChosenPass, chosen: () => void): void {
    this._pass = pass;
    this._chosen = chosen;
    this.openMe();
  }

  override initPanel(): void {
    this._ui.listItem2.selectHandler = () => this.showChoice();
  }

  override afterOpen(): void {
    const { listItem2 } = this._ui;
    listItem2.array = mainRewards();
    // Choices count from 1 and the list from 0. Choice 0 becomes -1, which selects nothing.
    listItem2.selectedIndex = this._pass!.choice - 1;
    // Draws the preview even if the index is the same as at the last opening and no selection is
    // reported.
    this.showChoice();
  }

  private showChoice(): void {
    const { listItem2, imgCtn, imgAdd, htmlDesc } = this._ui;
    const item = listItem2.selectedItem as KnownItem | undefined;
    imgAdd.visible = !item;
    if (item) UITools.showItem(imgCtn, item);
    else UITools.removeIcon(imgCtn)?.destroy();
    htmlDesc.html = item ? StrTools.formatHTML(item.baseInfo.descLight) : "";
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm, listItem2 } = this._ui;
    if (target !== btnConfirm) return;
    if (listItem2.selectedIndex < 0) return SendMsgTools.message("未选择奖励");
    // Must be stored before the callback runs, because OptionReward redraws itself from this
    // choice.
    this._pass!.choice = listItem2.selectedIndex + 1;
    this.closeMe();
    this._chosen?.();
  }
}
