/*
 * Draws one place of the blind box from a BoxPlace: the item with its name once there is one, and
 * a bare icon until then.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import type { NamedItem } from "../Others/IconGridNameCell";
import { ListCell } from "../Others/ListCell";

/** A place for a reward of the box; it is empty until that has flown there. */
export interface BoxPlace {
  readonly item?: NamedItem;
}

export class LuckBoxCell extends ListCell<
  BoxPlace,
  { _kuang: Container; _icon: Container; name: Label; got: Container }
> {
  protected override render({ item }: BoxPlace): void {
    const { _kuang, _icon, name, got } = this.parts;
    _kuang.visible = item !== undefined;
    _icon.visible = !item;
    // The mark belongs to the item, so an empty place can't show it.
    got.visible = Boolean(item?.got);
    // showItem draws into _kuang and also returns the item's data, which saves a second lookup for
    // the name.
    name.text = item ? StrTools.getSimpleName(UITools.showItem(_kuang, item).info.baseInfo?.name ?? "") : "";
  }
}
