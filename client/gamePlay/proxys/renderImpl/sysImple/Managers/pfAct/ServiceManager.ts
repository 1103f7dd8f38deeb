/*
 * Opens the host's customer service when its button is tapped. The panel itself stays open and
 * keeps no state, and whoever needs it gets it from getMe.
 */
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { wechat8UI } from "#ui/wechat8UI";
import { ManagerBase } from "../ManagerBase";

/** Leads to the customer service of the host. */
export class ServiceManager extends ManagerBase<wechat8UI> {
  static readonly getMe = single(() => create(ServiceManager));

  constructor() {
    super(wechat8UI);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnService } = this._ui;
    if (target === btnService) PfApi.getMe().navi2Service();
  }
}
