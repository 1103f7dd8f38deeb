/*
 * Shows the activity's description and waits for one button. A click on btnCharge goes through
 * enter, whose callback opens the recharge manager's screen. The tab keeps no state and sends no
 * request of its own.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import { huodongzi6UI } from "#ui/huodongzi6UI";
import { enter } from "../../Others/enter";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";

/** Tells that first purchases bring their bonus once more, and leads to the shop. */
export class ResetCharge extends ActivityImpl<huodongzi6UI> {
  constructor(...place: TabPlace) {
    super(huodongzi6UI, "huodongzi6", "", false, place);
  }

  protected override renderPanel(): void {
    this._ui.descript.html = StrTools.formatHTML(this._mainTpl.desc);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnCharge) enter(SysRef.rechargeManager, shop => shop.openMe());
  }
}
