import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import type { ItemInfo } from "../../item/ItemInfo";
import { ListCell } from "../../Others/ListCell";
import { AwakeEquipTip } from "./AwakeEquipTip";

/** A place for a material, which may be empty. */
interface Place {
  index: number;
  item?: ItemInfo;
}

/** The place of one material of an awakened piece. A click chooses another. */
export class AwakeCombCell extends ListCell<Place, { ctn: Container; add: Container }> {
  protected override prepare(): void {
    this.parts.ctn.mouseEnabled = false;
    this.on("click", this, this.choose);
  }

  protected override render({ item }: Place): void {
    const { ctn, add } = this.parts;
    add.visible = !item;
    if (item) UITools.showItem(ctn, item);
    else UITools.removeIcon(ctn)?.destroy();
  }

  private choose(): void {
    if (!this.dataSource) return;
    const { index, item } = this.dataSource;
    SysRef.awakeCombMan.bagIndex = index;
    if (item) AwakeEquipTip.getMe().openTips(item, false);
    else SysRef.awakeCombMan.BagVis = true;
  }
}
