import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import type { ItemInfo } from "../item/ItemInfo";
import { ListCell } from "./ListCell";

/** An item that can be drawn. */
export interface RatedItem extends ItemInfo {
  /** How likely it is, such as "2.5%". */
  rate: string;
}

/** An item with its probability below. */
export class IntroRateCell extends ListCell<RatedItem, { imgIcon: Container; labRate: Label }> {
  protected override render(item: RatedItem): void {
    const { imgIcon, labRate } = this.parts;
    UITools.showItem(imgIcon, item);
    labRate.text = item.rate;
  }
}
