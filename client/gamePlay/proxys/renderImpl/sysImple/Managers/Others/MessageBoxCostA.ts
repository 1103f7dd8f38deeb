import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { pointer } from "#engine/Pointer";
import { single } from "#sys/Managers/Others/single";
import { tishi5UI } from "#ui/tishi5UI";
import { CoinType } from "../shop/CoinType";
import { TipsBase } from "../tips/TipsBase";

/** What the player is asked to pay for, with a currency. */
export interface CoinQuestion {
  /** Rich text. */
  desc: string;
  costType: number;
  costNum: number;
  /** On the button that agrees. */
  confirm: string;
  /** Words beside a check box; without them there is none. */
  tipDesc?: string;
  /** Done when the player agrees; hears whether the box is checked. */
  fun: (checked: boolean) => void;
}

/** Asks whether to pay a currency for something, in the asker's own words. */
export class MessageBoxCostA extends TipsBase<tishi5UI, CoinQuestion> {
  static readonly getMe = single(() => create(MessageBoxCostA, tishi5UI, "tishi5", "", false));

  override open(question: CoinQuestion): void {
    super.open({ ...question, fun: pointer.agreed(question.fun) });
  }

  override initPanel(): void {
    this._ui.htmlDesc.align = "center";
    this._ui.htmlDesc1.visible = false;
    UIStage.getInstance().setStagePosConfig(this._ui, { asks: true });
  }

  override renderInfo(): void {
    const { htmlDesc, imgItem, labItem, btnConfirm, labTips, checkTips } = this._ui;
    const { desc, costType, costNum, confirm, tipDesc } = this._info;
    htmlDesc.html = desc;
    imgItem.resID = CoinType.getCoinResId(costType);
    labItem.html = RTTool.cStr(StrTools.getCurrencyStr(costNum), "#493333");
    btnConfirm.label = confirm;
    checkTips.selected = false;
    labTips.visible = Boolean(tipDesc);
    labTips.text = tipDesc;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm, btnCancel, checkTips } = this._ui;
    if (target === btnConfirm) this._info.fun(checkTips.selected);
    if (target === btnConfirm || target === btnCancel) this.closeMe();
  }
}
