/*
 * Shows one price in a list cell: the icon of the currency, the amount, and a colour that compares
 * it with what the player owns. The optional button reads the cell's price when it is tapped and
 * opens what belongs to that currency.
 */
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { found } from "../found";
import { ListCell } from "../Others/ListCell";
import { CoinType } from "./CoinType";

/** So much of a currency. */
interface Price {
  type: number;
  value: number;
}

const GUILD_ITEM = 701005;

/** A price, green while the player can pay it, with a button that leads to more of the currency. */
export class WealthNumGrid extends ListCell<Price, { ctn: Container; num: Label; add?: Container }> {
  protected override readonly showsOwned = true;
  private readonly _icon = new Image();

  protected override prepare(): void {
    const { ctn, add } = this.parts;
    ctn.addChild(this._icon).size(ctn.width, ctn.height);
    add?.on("click", this, this.getMore);
  }

  protected override render({ type, value }: Price): void {
    const { num } = this.parts;
    // YB has a picture of its own; the other types get theirs from the coin table.
    this._icon.skin = type === CoinType.YB ? getFullResUrl("uiACBase", "yuanbao.png") : CoinType.getCoinIcon(type);
    num.text = StrTools.getCurrencyStr(value);
    // An exact match is enough: with 100 owned, a price of 100 is green and one of 101 red.
    num.color = CoinType.getCoinNum(type) >= value ? "#3b9063" : "#bc3131";
  }

  private getMore(): void {
    const type = this.dataSource?.type;
    // Other currencies lead nowhere, and neither does a cell without data.
    if (type === CoinType.GOLD) SysRef.goldManager?.openMe();
    else if (type === CoinType.CLAN_CONTRI) found("ItemTips")?.getIns().openId(GUILD_ITEM);
  }
}
