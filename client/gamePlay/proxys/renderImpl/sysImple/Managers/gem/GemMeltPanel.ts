/*
 * Asks the player to agree before gems are given up: showMe stores the returns and the callback
 * and opens the panel, and a press on the action button runs that callback.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { baoshichongzhuUI } from "#ui/baoshichongzhuUI";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { StringTpl } from "../Others/tpl/StringTpl";

const CELL = 106;

/** Shows what comes back for gems before they are decomposed. */
export class GemMeltPanel extends ManagerBase<baoshichongzhuUI> {
  protected override readonly keepsOthers = true;

  /**
   * Title, button label and text number are read in initPanel, so a subclass can change the words
   * and keep the flow.
   */
  protected readonly title: string = "宝石分解";
  protected readonly action: string = "分 解";
  protected readonly text: number = 1040;

  private _rwd: readonly ItemInfo[] = [];
  private _callBack?: () => void;

  static readonly getMe: () => GemMeltPanel = single(() =>
    create(GemMeltPanel, baoshichongzhuUI, "baoshichongzhu", "", false),
  );

  /** @param callBack runs when the player agrees */
  showMe(returns: readonly ItemInfo[], callBack: () => void): void {
    this._rwd = returns;
    this._callBack = callBack;
    this.openMe();
  }

  override initPanel(): void {
    const { labPanelTitle, btnOper, labDesc } = this._ui;
    labPanelTitle.text = this.title;
    btnOper.label = this.action;
    labDesc.html = StrTools.formatHTML(StringTpl.getTipStr(this.text));
  }

  override afterOpen(): void {
    const { listRwd } = this._ui;
    // The gap after the last cell is taken off: three returns with a gap of 10 give 116 * 3 - 10 =
    // 338.
    listRwd.width = (CELL + listRwd.spaceX) * this._rwd.length - listRwd.spaceX;
    listRwd.array = [...this._rwd];
  }

  override afterClose(): void {
    this._callBack = undefined;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnOper, btnCancel } = this._ui;
    // Runs before closeMe, because afterClose drops the callback.
    if (target === btnOper) this._callBack?.();
    if (target === btnOper || target === btnCancel) this.closeMe();
  }
}
