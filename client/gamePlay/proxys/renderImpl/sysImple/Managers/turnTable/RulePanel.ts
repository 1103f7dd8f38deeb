/*
 * Lists the odds of one wheel from the preview table. A caller hands over the wheel's type and
 * current slots, which are kept until the panel has opened and then laid over the table's rows
 * place by place. The names thus follow what lies in the wheel, while the odds come from the table
 * alone.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { zhuanpan1UI } from "#ui/zhuanpan1UI";
import { ManagerBase } from "../ManagerBase";

/** How often the pointer of a wheel stops at each thing. */
export class RulePanel extends ManagerBase<zhuanpan1UI> {
  protected override readonly keepsOthers = true;
  private _type = 0;
  private _slots: readonly netData.pbZhuanPanItem[] = [];

  static readonly getMe = single(() => create(RulePanel, zhuanpan1UI));

  /** @param slots what lies in the wheel now */
  showPanel(type: number, slots: readonly netData.pbZhuanPanItem[] = []): void {
    // Both fields must be set before openMe, since afterOpen reads them.
    this._type = type;
    this._slots = slots;
    this.openMe();
  }

  override afterOpen(): void {
    // Probabilities are stored in hundredths of a percent: 200 becomes "2.00%".
    this._ui.listDesc.array = TplTable.getTbl("mydb_zhuanpanjiangliyulan_tbl")
      .getTplUnits({ type: this._type })
      .map(({ name, probability }, place) => ({
        name: this.nameIn(place) ?? name,
        probability: `${(probability / 100).toFixed(2)}%`,
      }));
  }

  private nameIn(place: number): string | undefined {
    // Rows and slots are matched by position alone, so both must keep the same order. A place
    // without a slot looks up item 0, and the table's own name serves if that finds nothing.
    const { itemid = 0, intemcount = 1 } = this._slots[place] ?? {};
    const name = QueryTools.findTpl(itemid, "mydb_item_base_tbl_utf8")?.name;
    return name && (intemcount > 1 ? `${name}*${StrTools.getCurrencyStr(intemcount)}` : name);
  }
}
