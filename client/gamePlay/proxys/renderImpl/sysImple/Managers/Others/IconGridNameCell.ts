import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import type { ItemInfo } from "../item/ItemInfo";
import { ListCell } from "./ListCell";

/** An item in a list. */
export interface NamedItem extends ItemInfo {
  /** The player has it already. */
  got?: boolean;
  setGray?: boolean;
  /** Shows the icon at a smaller scale. */
  small?: boolean;
}

const SMALL = 52 / 74;

/** A list's cell with an item and its name. */
export class IconGridNameCell extends ListCell<NamedItem, { ctn: Container; name?: Label; got?: Container }> {
  protected override render(item: NamedItem): void {
    const { ctn, name, got } = this.parts;
    if (!item.baseInfo) QueryTools.readItemTemplate(item);
    const cell = UITools.showItem(ctn, item);
    cell.scale(item.small ? SMALL : 1);
    if (name) name.text = item.baseInfo?.name;
    if (got) got.visible = Boolean(item.got);
    this.gray = Boolean(item.setGray);
  }
}
