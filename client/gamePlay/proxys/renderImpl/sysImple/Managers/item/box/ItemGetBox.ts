import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { ease } from "#engine/ease";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";
import { IconGrid } from "../../grid/IconGrid";
import { ListCell } from "../../Others/ListCell";
import type { ItemInfo } from "../ItemInfo";

/** An item that the player has just got. */
export interface GotItem extends ItemInfo {
  /** The item drops into its place; once, so that a refresh doesn't repeat it. */
  aniPlay?: boolean;
}

/** An item in the popup of gained items. */
export class ItemGetBox extends ListCell<GotItem, { imgIcon: Container; labName: Label }> {
  private _icon?: IconGrid;

  protected override render(item: GotItem): void {
    const { imgIcon, labName } = this.parts;
    if (this._icon) this._icon.info = item;
    else UITools.addIcon(imgIcon, (this._icon = create(IconGrid, item)));
    labName.text = StrTools.getSimpleName(item.baseInfo?.name ?? "");
    labName.color = "#c5c5c5";
    if (!item.aniPlay) return;
    item.aniPlay = false;
    imgIcon.scale(1.2);
    Tween.to(imgIcon, { scaleX: 1, scaleY: 1 }, 100, { ease: ease.backIn });
  }
}
