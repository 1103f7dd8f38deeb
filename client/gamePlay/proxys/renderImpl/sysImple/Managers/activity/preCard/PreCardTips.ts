/*
 * Shows the item of a pack over two buttons and starts the purchase if the player agrees.
 * `showTips` is the way in: it stores the labels and opens the window with the pack, which
 * `renderInfo` then draws. Either button closes the window.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { leijidenglu3UI } from "#ui/leijidenglu3UI";
import { EconomySrv } from "../../Server/EconomySrv";
import { TipsBase } from "../../tips/TipsBase";
import type { DayReward } from "./DayReward";

/** Asks whether the player wants to buy the pack of a day. */
export class PreCardTips extends TipsBase<leijidenglu3UI, DayReward> {
  static readonly getMe = single(() => create(PreCardTips, leijidenglu3UI, "leijidenglu3", "leijidenglu.json"));

  private _labels: readonly [yes: string, no: string] = ["", ""];

  showTips(pack: DayReward, yes: string, no = "取消"): void {
    // Stored before opening, because `renderInfo` reads the labels when it draws the window.
    this._labels = [yes, no];
    this.open(pack);
  }

  override renderInfo(): void {
    const { ctn, labName, htmlStr, btnSure, btnCancel } = this._ui;
    const { item } = this._info;
    // The item is only looked at here and takes no taps of its own.
    UITools.showItem(ctn, item).mouseEnabled = false;
    labName.text = item.baseInfo.name;
    htmlStr.html = StrTools.formatHTML(item.baseInfo.descLight);
    [btnSure.label, btnCancel.label] = this._labels;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSure, btnCancel } = this._ui;
    // `param2` names the goods, as it does for the page's own button. It is read before the window
    // closes, while `_info` is still the pack shown.
    if (target === btnSure) EconomySrv.rechargeGoods(this._info.tpl.param2);
    if (target === btnSure || target === btnCancel) this.closeMe();
  }
}
