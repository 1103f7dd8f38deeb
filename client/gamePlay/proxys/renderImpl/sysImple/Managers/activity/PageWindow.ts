import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { Container } from "#engine/Container";
import type { Scene } from "#engine/scene/Scene";
import { ManagerBase } from "../ManagerBase";

/** The base of windows over the page of an activity. At midnight they close as the page does: the activity may be over. */
export abstract class PageWindow<UI extends Scene & { readonly btnClose: Container }> extends ManagerBase<UI> {
  protected override readonly keepsOthers = true;

  override getNoticeList(): readonly string[] {
    return [DAY_CHANGED];
  }

  override exeNotice(notice: TotemNotice): void {
    if (notice.getName() === DAY_CHANGED) this.closeMe();
  }
}
