import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { IconGrid, type IconLook } from "../../grid/IconGrid";
import type { ItemInfo } from "../../item/ItemInfo";
import { ListCell } from "../ListCell";

/** The base of cells that hold the icon of one item. */
export class IconBox<Item extends ItemInfo = ItemInfo, Parts extends object = object> extends ListCell<Item, Parts> {
  protected _icon?: IconGrid;

  /** Shows the cell's item in a container, on the icon that is there if it shows the same kind of item. */
  checkRemove(container: Container, width = 106, height = 106, look?: IconLook): IconGrid {
    const item = this.dataSource!;
    if (this._icon && !this.iconDiff(item)) this._icon.show(item);
    else {
      this.remove(container);
      this._icon = create(IconGrid, item, width, height, look);
      UITools.addIcon(container, this._icon);
    }
    return this._icon;
  }

  /** Takes the icon out of a container. */
  remove(container: Container): void {
    UITools.removeIcon(container)?.destroy();
    this._icon = undefined;
  }

  /** Whether the box shows another item, or none. */
  iconDiff(item: ItemInfo): boolean {
    return this._icon?.info.dwBaseId !== item.dwBaseId;
  }
}
