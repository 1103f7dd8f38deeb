import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { chongzhizi2UI } from "#ui/chongzhizi2UI";
import { ManagerBase } from "../ManagerBase";
import type { VipGift } from "./VipGiftRow";

/** Above this level only the player's own one and the next are told. */
const MOST_PLAIN = 10;

/** The gift that VIPs get each day. */
export class DailyFreePanel extends ManagerBase<chongzhizi2UI> {
  protected override readonly keepsOthers = true;

  private _isClaimed = false;

  static readonly getMe = single(() => create(DailyFreePanel, chongzhizi2UI));

  /** Opens it, or only shows the new state where it is open. */
  showMe(isClaimed: boolean, onlyRender = false): void {
    this._isClaimed = isClaimed;
    if (!onlyRender) this.openMe();
    else if (this.isOpen) this.render();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listVip, this._ui.imgTipDown);
  }

  override afterOpen(): void {
    this.render();
  }

  private render(): void {
    const own = MyLogicData.VipLev;
    const rows = QueryTools.getTplList("mydb_vipconfig_tbl") ?? [];
    this._ui.listVip.array = rows
      .filter(({ level }) => level > 0 && level >= own && (level <= MOST_PLAIN || level <= own + 1))
      .map(({ level, dailyRwd }): VipGift => ({ level, things: dailyRwd, state: this.stateOf(level - own) }));
  }

  /** @param above by how many levels it lies above his own */
  private stateOf(above: number): VipGift["state"] {
    if (above === 1) return "open";
    if (above > 1) return undefined;
    return this._isClaimed ? "claimed" : "ready";
  }
}
