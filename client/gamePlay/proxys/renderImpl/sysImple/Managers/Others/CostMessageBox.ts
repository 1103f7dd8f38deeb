import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { storage } from "#engine/host/storage";
import { pointer } from "#engine/Pointer";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { tishi5UI } from "#ui/tishi5UI";
import { CoinType } from "../shop/CoinType";
import { TipsBase } from "../tips/TipsBase";
import { dayKey } from "./dayKey";

/** What the player is asked to pay for. */
export interface CostQuestion {
  /** Rich text. */
  desc: string;
  /** A second one, such as the time that is left. */
  desc1?: string;
  /** The picture of what it costs: an item's file without its ending, or else a currency. */
  icon?: string | number;
  coin?: number;
  num: number | string;
  /** Where the question stands. */
  pos?: { y: number };
  /** Done when the player agrees. */
  fun: () => void;
  /** The player may choose not to be asked again on this day. */
  isTips?: boolean;
  /** Who keeps that choice: "OptionFanPai" for the card flip, nothing for the ore appraisal. */
  funDesc?: string;
}

const TOP = 142;

/** Who keeps the choice not to be asked again, and its name in the device's storage. */
const keepers: { readonly [funDesc: string]: { manager: "optionFanPai" | "appraisalManager"; key: string } } = {
  OptionFanPai: { manager: "optionFanPai", key: "OptionFanPaiTips" },
  "": { manager: "appraisalManager", key: "AppraisalTips" },
};

/** Asks whether to pay for something. */
export class CostMessageBox extends TipsBase<tishi5UI, CostQuestion> {
  static readonly getMe = single(() => create(CostMessageBox, tishi5UI, "tishi5", "", false));

  override open(question: CostQuestion): void {
    super.open({ ...question, fun: pointer.agreed(question.fun) });
  }

  override initPanel(): void {
    const { htmlDesc, htmlDesc1 } = this._ui;
    for (const text of [htmlDesc, htmlDesc1]) Object.assign(text, { width: 480, align: "center" });
    htmlDesc.leading = 3;
    UIStage.getInstance().setStagePosConfig(this._ui, { asks: true });
  }

  /** The check box keeps what the player chose last. */
  override renderInfo(): void {
    const { htmlDesc, htmlDesc1, imgItem, labItem, labTips } = this._ui;
    const { desc, desc1, icon, coin = 0, num, pos, isTips } = this._info;
    htmlDesc.html = desc;
    htmlDesc.y = pos?.y ?? TOP;
    htmlDesc1.html = desc1;
    imgItem.resID = icon ? `${icon}.png` : CoinType.getCoinResId(coin);
    labItem.html = RTTool.cStr(num, "#87655e", 24);
    labTips.visible = Boolean(isTips);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm, btnCancel } = this._ui;
    if (target === btnConfirm) this.confirm();
    if (target === btnConfirm || target === btnCancel) this.closeMe();
  }

  private confirm(): void {
    const { fun, isTips, funDesc = "" } = this._info;
    fun();
    if (isTips && Object.hasOwn(keepers, funDesc)) this.keepChoice(keepers[funDesc]);
  }

  private keepChoice({ manager, key }: (typeof keepers)[string]): void {
    const skip = this._ui.checkTips.selected;
    const keeper = SysRef[manager];
    if (keeper) keeper.IsTips = skip;
    storage.set(dayKey(key), skip ? "1" : null);
  }
}
