/*
 * Offers one hero for a full score and sends that draw through payFor. The button follows
 * canSummon as it stands when the panel opens, while checkSummon asks anew each time, so that a
 * repeated draw is measured by the score that is left.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { zhaohuan1UI } from "#ui/zhaohuan1UI";
import { ManagerBase } from "../ManagerBase";
import { payFor } from "./Draw";
import { SummonType } from "./SummonType";

/** Whoever has drawn often enough calls a great hero for his score. */
export class InterGralPanel extends ManagerBase<zhaohuan1UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(InterGralPanel, zhaohuan1UI));

  override initPanel(): void {
    const { vipLev, neededScore } = SysRef.summonManager;
    this._ui.labNeed.text = `攒满${neededScore}积分，必定召唤一名五星英雄`;
    this._ui.labVip.text = `(vip${vipLev}方可招募)`;
    this._ui.labVip.visible = vipLev > 0;
  }

  override afterOpen(): void {
    this._ui.btnSummon.disabled = !SysRef.summonManager.canSummon;
  }

  /** Calls one if that can be. */
  checkSummon(): void {
    if (SysRef.summonManager.canSummon) this.summon();
    else SendMsgTools.message("资源不足");
  }

  private summon(): void {
    const again = (): void => this.checkSummon();
    // The draw goes out as free with a price of 0, since the score pays. Its repeat runs through
    // checkSummon and ends in a message when the score no longer suffices.
    payFor({ type: SummonType.INTEGRAL, id: 0, cnt: 1, srcType: 0, price: 0, again }, { isFree: true });
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnSummon) return;
    this.closeMe();
    this.summon();
  }
}
