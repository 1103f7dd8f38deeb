import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { wechat8UI } from "#ui/wechat8UI";
import { ManagerBase } from "../ManagerBase";

/** Leads to the customer service of the host. */
export class ServiceManager extends ManagerBase<wechat8UI> {
  private static _me?: ServiceManager;

  static getMe(): ServiceManager {
    ServiceManager._me ??= create(ServiceManager);
    return ServiceManager._me;
  }

  constructor() {
    super(wechat8UI, "wechat8");
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnService, btnClose } = this._ui;
    if (target === btnService) PfApi.getMe().navi2Service();
    else if (target === btnClose) this.closeMe();
  }
}
