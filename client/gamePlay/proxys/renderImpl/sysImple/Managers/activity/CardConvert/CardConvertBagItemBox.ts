/*
 * Draws one place of a trade: the chosen hero's icon with his level, or the plus sign.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Card } from "../../card/cardBase/Card";
import type { KnownItem } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";

/** A place of a trade, and who goes there; nobody at first. */
export interface TradePlace {
  card?: Card;
  tpl?: KnownItem;
}

export class CardConvertBagItemBox extends ListCell<TradePlace, { imgIcon: Container; imgAdd: Container }> {
  protected override render({ card, tpl }: TradePlace): void {
    const { imgIcon, imgAdd } = this.parts;
    imgAdd.visible = !card;
    // A cell is drawn repeatedly, so the old icon must go even when nobody follows.
    UITools.getIconFromCtn(imgIcon)?.removeSelf();
    // A copy, so the level stays out of the item itself.
    if (card && tpl) UITools.showItem(imgIcon, { ...tpl, cardInfo: { lev: card.Level } });
  }
}
