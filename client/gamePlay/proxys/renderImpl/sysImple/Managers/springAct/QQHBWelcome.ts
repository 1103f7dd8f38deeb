import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { shouq1UI } from "#ui/shouq1UI";
import { ManagerBase } from "../ManagerBase";

/** Greets players who have come by a link of the event. */
export class QQHBWelcome extends ManagerBase<shouq1UI> {
  protected override readonly keepsOthers = true;

  private _players = 0;

  static readonly getMe = single(() => create(QQHBWelcome));

  constructor() {
    super(shouq1UI, "shouq1", "shouq.json", false);
  }

  /** @param players how many have got red packets already */
  showWelcome(players: number): void {
    this._players = players;
    this.openMe();
  }

  override initPanel(): void {
    const panels = UIStage.getInstance();
    // it stays below the event's panel
    panels.setFriend(SysRef.qqHBManager, this);
    this._ui.boxWelcome.visible = true;
    this._ui.boxHongbao.visible = false;
    this._ui.labPlayerNum.text = StrTools.getCurrencyStr(this._players);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnJoin) SysRef.qqHBManager.openMe();
  }
}
