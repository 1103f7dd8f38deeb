import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { zhuanpan1UI } from "#ui/zhuanpan1UI";
import { ManagerBase } from "../ManagerBase";

/** How often the pointer of a wheel stops at each thing. */
export class RulePanel extends ManagerBase<zhuanpan1UI> {
  protected override readonly keepsOthers = true;
  private _type = 0;

  static readonly getMe = single(() => create(RulePanel, zhuanpan1UI));

  showPanel(type: number): void {
    this._type = type;
    this.openMe();
  }

  override afterOpen(): void {
    this._ui.listDesc.array = TplTable.getTbl("mydb_zhuanpanjiangliyulan_tbl")
      .getTplUnits({ type: this._type })
      .map(({ name, probability }) => ({ name, probability: `${(probability / 100).toFixed(2)}%` }));
  }
}
