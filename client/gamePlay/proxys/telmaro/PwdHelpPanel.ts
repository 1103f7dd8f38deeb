/*
 * Offers two contact texts, each with a button that copies it, and closes when the player
 * confirms. It keeps no state of its own, and what is copied is read from the labels at the press.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { ManagerBase } from "#sys/Managers/ManagerBase";
import { ClipBoard } from "#sys/Managers/Others/ClipBoard";
import { single } from "#sys/Managers/Others/single";
import { denglu6UI } from "#ui/denglu6UI";
import { onBootLayer } from "./screens";

/** Tells a player who has forgotten his password whom to ask. */
export class PwdHelpPanel extends ManagerBase<denglu6UI> {
  static readonly getMe = single(() => create(PwdHelpPanel, denglu6UI, "denglu6", "denglu.json"));

  override initPanel(): void {
    // The login form opens this panel, so it has to show before the game does.
    onBootLayer(this._ui);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnCopy1, btnCopy2, btnConfirm, labQQ1, labQQ2 } = this._ui;
    if (target === btnCopy1) void ClipBoard.getMe().copy(labQQ1.text);
    if (target === btnCopy2) void ClipBoard.getMe().copy(labQQ2.text);
    if (target === btnConfirm) this.closeMe();
  }
}
