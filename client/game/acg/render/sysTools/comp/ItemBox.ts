import { findClass } from "#client/vudra/tools/classes";
import type { Container } from "#engine/Container";
import { Box } from "#engine/controls/Box";
import { create } from "#engine/create";

/** Shows the icon cell of an item; its data is the item's record. */
export class ItemBox extends Box<object> {
  private _icon?: Container;

  protected override showData(item: object | undefined): void {
    super.showData(item);
    this._icon?.destroy();
    this._icon = undefined;
    const IconGrid = findClass<Container>("gamePlay.proxys.renderImpl.sysImple.Managers.grid.IconGrid");
    if (item && IconGrid) this._icon = this.addChild(create(IconGrid as new (item: object) => Container, item));
  }
}
