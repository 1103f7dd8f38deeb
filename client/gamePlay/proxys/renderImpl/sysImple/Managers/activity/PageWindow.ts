import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Scene } from "#engine/scene/Scene";
import { ManagerBase } from "../ManagerBase";

/** The base of windows over the page of an activity. At midnight they close as the page does: the activity may be over. */
export abstract class PageWindow<UI extends Scene & { readonly btnClose: Container }> extends ManagerBase<UI> {
  override getNoticeList(): readonly string[] {
    return [DAY_CHANGED];
  }

  override exeNotice(notice: TotemNotice): void {
    if (notice.getName() === DAY_CHANGED) this.closeMe();
  }

  override initPanel(): void {
    UIStage.getInstance().setFree(this as ManagerBase);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnClose) this.closeMe();
  }
}
