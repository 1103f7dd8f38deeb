import type { ClickableItem } from "../../../Others/IconGridNameCellL";
import type { Price } from "../../Price";
import type { SelectedRow } from "./JingXuanShopTpl";

/** Goods as the shop shows them. */
export interface SelectedGoods extends ClickableItem {
  readonly row: SelectedRow;
  readonly price: Price;
  /** How often the player has bought them since their limit began. */
  readonly gotted: number;
}
