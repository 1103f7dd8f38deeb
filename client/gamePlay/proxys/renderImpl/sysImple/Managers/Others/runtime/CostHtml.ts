import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { HtmlText } from "#engine/text/HtmlText";
import { CoinIcon, type CoinPicture } from "../../shop/CoinIcon";
import { CoinType } from "../../shop/CoinType";
import { ListCell } from "../ListCell";

/** So much of an item or of a currency. */
export interface Cost {
  itemID?: number;
  coinType?: number;
  cost: number;
  colors?: CostColors;
  /** Tells only what it takes, not what the player has. */
  isPlain?: boolean;
}

/** The colour of a cost that the player can pay, the scene's own if none is given, and of one that he can't. */
type CostColors = readonly [enough?: string, short?: string];
export const onDarkGround: CostColors = ["#ffffff", "#fa5050"];

const FONT_SIZE = 24;
const SHORT = "#bc3131";
/** Between the first cost and the second one's picture, and where that stands when there is no first cost. */
const GAP = 25;
const ALONE = 77;

/** What something costs beside what the player has, "5/10", with the picture of the item or currency. */
export class CostHtml extends ListCell<
  Cost,
  { html: HtmlText; icon: CoinPicture; html1?: HtmlText; icon1?: CoinPicture }
> {
  protected override readonly showsOwned = true;

  /** The text of the first cost. */
  get html(): HtmlText {
    return this.parts.html;
  }
  /** What the pictures show. */
  get Icon(): CoinIcon {
    return CoinIcon.of(this.parts.icon);
  }
  get Icon1(): CoinIcon | undefined {
    const { icon1 } = this.parts;
    return icon1 && CoinIcon.of(icon1);
  }

  protected override render({ itemID = 0, coinType = 0 }: Cost): void {
    this.Icon.itemID = itemID;
    this.Icon.coinType = coinType;
    this.refreshCost();
  }

  /** Shows the cost again with what the player has now; that happens by itself when he has more or less. */
  refreshCost(): void {
    if (!this.dataSource?.cost) return;
    const { itemID, coinType = 0, cost, colors: [enough, short] = [], isPlain } = this.dataSource;
    const have = itemID ? world.data.bag.getItemCountByBaseId(itemID) : CoinType.getCoinNum(coinType);
    this.write(have, cost, enough, short, !isPlain);
  }

  /** Shows a cost that doesn't follow what the player has; with a `have` of -1, or without `showHave`, only what it takes. */
  setCost(...cost: Parameters<CostHtml["write"]>): void {
    this.dataSource = undefined;
    this.write(...cost);
  }

  private write(
    have: number,
    need: number,
    enoughColor = this.html.color,
    shortColor = SHORT,
    showHave = true,
    size = FONT_SIZE,
    have2 = 0,
    need2 = 0,
  ): void {
    const color = have >= need || have === -1 ? enoughColor : shortColor;
    const textOf = (held: number, price: number): string => {
      const owned = showHave && held !== -1 ? `${StrTools.getCurrencyStr(held)}/` : "";
      return RTTool.cStr(owned + StrTools.getCurrencyStr(price), color, size);
    };
    const { html, html1 } = this.parts;
    html.html = textOf(have, need);
    if (html1) html1.html = textOf(have2, need2);
    this.placeSecond(need, need2);
    const last = html1 && need2 ? html1 : html;
    this.width = last.x + last.textWidth;
  }

  /** A second cost stands behind the first, its text as near to its picture. */
  private placeSecond(need: number, need2: number): void {
    const { html, icon, html1, icon1 } = this.parts;
    if (!html1 || !icon1) return;
    icon1.x = need ? html.x + html.textWidth + GAP : ALONE;
    html1.x = icon1.x + html.x - icon.x;
    icon.visible = html.visible = need !== 0;
    icon1.visible = html1.visible = need2 !== 0;
  }
}
