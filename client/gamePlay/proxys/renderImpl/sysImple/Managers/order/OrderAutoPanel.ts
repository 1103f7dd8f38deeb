import type { ClickEvent } from "#engine/ClickEvent";
import type { Box } from "#engine/controls/Box";
import type { CheckBox } from "#engine/controls/CheckBox";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { Takeawayfood2UI } from "#ui/Takeawayfood2UI";
import { ManagerBase } from "../ManagerBase";
import { partsOf } from "../Others/ListCell";
import { single } from "../Others/single";
import { StringTpl } from "../Others/tpl/StringTpl";

const EXPLANATION = 1191;
/** The qualities from the second on. */
const qualities = ["稀有", "极品", "传说", "神话"];
const LOWEST = 2;

/** Asks which quality a quick hunt is for; the player may have it remember that. */
export class OrderAutoPanel extends ManagerBase<Takeawayfood2UI> {
  protected override readonly keepsOthers = true;
  /** The player has begun a hunt, and wants the next ones to be like it. */
  private _isRemembered = false;

  static readonly getMe = single(() => create(OrderAutoPanel, Takeawayfood2UI));

  /** Who has his choice remembered isn't asked. */
  override beforeOpen(): boolean {
    if (!this._isRemembered) return true;
    this.hunt();
    return false;
  }

  override initPanel(): void {
    const { listRadio, labDesc } = this._ui;
    labDesc.html = StringTpl.getTipStr(EXPLANATION);
    listRadio.renderHandler = (cell: Box, index) => {
      partsOf<{ radio: CheckBox }>(cell).radio.selected = index === listRadio.selectedIndex;
    };
    listRadio.array = qualities.map(desc => ({ desc }));
    listRadio.selectedIndex = 0;
    listRadio.selectHandler = () => listRadio.refresh();
  }

  private hunt(): void {
    SysRef.orderManager.reqOper(this._ui.listRadio.selectedIndex + LOWEST);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm, btnCancel, checkAuto } = this._ui;
    if (target === btnCancel) checkAuto.selected = false;
    if (target === btnConfirm || target === btnCancel) this.closeMe();
    if (target !== btnConfirm) return;
    this._isRemembered = checkAuto.selected;
    this.hunt();
  }
}
