import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { KnownItem } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";

/** A main reward; a click chooses it instead of telling what it is. */
export class OpRwdChooseCell extends ListCell<KnownItem, { ctn: Container }> {
  protected override render(item: KnownItem): void {
    UITools.showItem(this.parts.ctn, item).mouseEnabled = false;
  }
}
