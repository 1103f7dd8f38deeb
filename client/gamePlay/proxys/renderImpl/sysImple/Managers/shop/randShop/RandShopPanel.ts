/*
 * Binds the shared shop view to a window with its own title and scroll arrow.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { shop5UI } from "#ui/shop5UI";
import { RandShopView } from "./RandShopView";

/** Such a shop in a window that other features open. */
export class RandShopPanel extends RandShopView<shop5UI> {
  protected override readonly keepsOthers = true;

  constructor() {
    super(shop5UI);
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listItem, this._ui.imgArrow);
  }

  override afterOpen(): void {
    // The row is there: open stores it before opening, and beforeOpen refuses without one.
    this._ui.labTitle.text = this._tpl!.tabName;
    super.afterOpen();
  }
}
