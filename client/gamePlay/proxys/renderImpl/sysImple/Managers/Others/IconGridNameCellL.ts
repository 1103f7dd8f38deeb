import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import type { NamedItem } from "./IconGridNameCell";
import { ListCell } from "./ListCell";

/** An item in a list whose owner may take its clicks. */
export interface ClickableItem extends NamedItem {
  /** The owner handles the click itself. */
  canOperate?: boolean;
  /** The icon takes no clicks at all. */
  clan?: boolean;
}

/** The cell of most lists of items: the icon in "ctn", the item's name, and what shows that it was taken. */
export class IconGridNameCellL<
  Item extends ClickableItem = ClickableItem,
  Parts extends object = object,
> extends ListCell<Item, { ctn: Container; name?: Label; got?: Container } & Parts> {
  protected override render(item: Item): void {
    if (!item.dwBaseId) return;
    const { ctn, name, got } = this.parts;
    const cell = UITools.showItem(ctn, item);
    cell.mouseEnabled = !item.clan;
    cell.canOperate = !item.canOperate;
    if (name) name.text = StrTools.getSimpleName(cell.info.baseInfo?.name ?? "");
    if (got) got.visible = Boolean(item.got);
    this.gray = Boolean(item.setGray);
  }
}
