import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../Others/ListCell";

/** A piece of the bag that can be used up for an awakened one. A click chooses it, or gives it back. */
export class EquipCell extends ListCell<Item, { ctn: Container; select: Container }> {
  protected override prepare(): void {
    this.on("click", this, this.choose);
  }

  protected override render(item: Item): void {
    const { ctn, select } = this.parts;
    UITools.showItem(ctn, item).canOperate = false;
    select.visible = SysRef.awakeCombMan.isSelect(item.i64Id);
  }

  private choose(): void {
    const { awakeCombMan } = SysRef;
    const id = this.dataSource?.i64Id;
    if (!id) return;
    if (awakeCombMan.isSelect(id)) awakeCombMan.delSelect(id);
    else awakeCombMan.addSelect(id);
  }
}
