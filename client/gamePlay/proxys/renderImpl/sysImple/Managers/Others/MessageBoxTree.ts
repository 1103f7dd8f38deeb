/*
 * Shows a text and three buttons in one shared box and runs the action of the button that is
 * clicked. `showMe` keeps the question in fields and opens the box, `afterOpen` writes it on the
 * scene, and `mouse_click` finds the action. Labels, buttons and actions belong together by their
 * place in their arrays.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { tongyongtishi3UI } from "#ui/tongyongtishi3UI";
import { ManagerBase } from "../ManagerBase";

type Action = (() => void) | null;

/** Lets the player choose among three ways on. */
export class MessageBoxTree extends ManagerBase<tongyongtishi3UI> {
  protected override readonly keepsOthers = true;

  private _text = "";
  private _labels: readonly string[] = [];
  private _actions: readonly (Action | undefined)[] = [];

  static readonly getMe = single(() => create(MessageBoxTree, tongyongtishi3UI));

  /** Shows a text with three buttons. One without an action only closes the box. */
  showMe(
    text: string,
    label1: string,
    label2: string,
    label3: string,
    action1?: Action,
    action2?: Action,
    action3?: Action,
  ): void {
    // The fields must be filled before `openMe`, because `afterOpen` reads them.
    this._text = text;
    this._labels = [label1, label2, label3];
    this._actions = [action1, action2, action3];
    this.openMe();
  }

  /**
   * The order matters: `btn2` has index 1 and so gets `label2` and `action2`.
   */
  private get buttons(): ScaleButton[] {
    const { btn1, btn2, btn3 } = this._ui;
    return [btn1, btn2, btn3];
  }

  override initPanel(): void {
    UIStage.getInstance().setStagePosConfig(this._ui, { asks: true });
  }

  override afterOpen(): void {
    this._ui.labDesc.text = this._text;
    this.buttons.forEach((button, index) => {
      button.label = this._labels[index];
    });
  }

  override mouse_click({ target }: ClickEvent): void {
    // A click on anything but the three buttons gives -1 and leaves the box open.
    const index = this.buttons.indexOf(target as ScaleButton);
    if (index < 0) return;
    // The action runs while the box is still open, and the box closes after it.
    this._actions[index]?.();
    this.closeMe();
  }
}
