import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { zhujiemiantishiUI } from "#ui/zhujiemiantishiUI";
import { hearing, ManagerBase } from "../ManagerBase";
import type { LimitedPlay } from "./LimitFunItem";

/** What is open follows the level a little later. */
const PATIENCE = 1000;

/**
 * The entrance of plays that run at certain hours. They report themselves; it is seen on the home screen while one of them
 * is open for the player.
 */
export class LimitFunPanel extends ManagerBase<zhujiemiantishiUI> {
  protected override readonly keepsOthers = true;

  /** The features that have reported. */
  private readonly _funVis = new Set<object>();
  /** When each play opens, by its function. */
  private readonly _funcT = new Map<number, number>();

  static readonly getMe = single(() => create(LimitFunPanel));

  constructor() {
    super(zhujiemiantishiUI);
  }

  protected override readonly hears = hearing({
    [UINotice.PLAYER_LEVEL_CHANGE]: () => timer.once(PATIENCE, this, this.speOpen),
  });

  /**
   * A play reports that it opens at a second of the server, or that it is over. One that has reported keeps its time until
   * it is over.
   */
  setVis(show: boolean, sender: object, functionId: number, time = 0): void {
    if (show && !this._funVis.has(sender)) {
      this._funVis.add(sender);
      this._funcT.set(functionId, time);
    } else if (!show && this._funVis.delete(sender)) this._funcT.delete(functionId);
    this.speOpen();
  }

  /** Looks whether there is something to show. */
  speOpen(): void {
    const isOpen = (id: number): boolean => SysRef.funcopenManager.sysAvailable(id);
    this.hideByCmder(this, ![...this._funcT.keys()].some(isOpen));
    this.refreshList();
  }

  private refreshList(): void {
    if (!this._ui) return;
    const rows = TplTable.getTbl("mydb_xianshiwanfa_tbl").getTplUnits();
    this._ui.listFun.array = rows.flatMap(({ id, name, res, action }): LimitedPlay[] => {
      const time = this._funcT.get(id);
      return time !== undefined && SysRef.funcopenManager.sysAvailable(id) ? [{ id, name, res, time, action }] : [];
    });
  }

  setListVis(visible: boolean): void {
    if (this._ui) this._ui.listFun.visible = visible;
  }

  override initPanel(): void {
    const panels = UIStage.getInstance();
    panels.setStagePosConfig(this._ui, { uiStage: SysRef.actEntranceManager.view!.boxLimit, fixUI: true });
    this.setListVis(false);
    this.refreshList();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnLimit, listFun } = this._ui;
    if (target === btnLimit) this.refreshList();
    this.setListVis(target === btnLimit && !listFun.visible);
  }
}
