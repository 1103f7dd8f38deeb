import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import { Button } from "#engine/controls/Button";
import { type Hung, ScriptComponent } from "#engine/controls/ScriptComponent";
import type { Picture } from "#engine/Picture";
import { found } from "../found";
import { CoinType } from "./CoinType";

/** A picture on which a scene has hung it. */
export type CoinPicture = Picture & Hung<CoinIcon>;

/** Makes a picture of a scene show a currency or an item, with the item's tip on a click. The price on a button has none. */
export class CoinIcon extends ScriptComponent<Picture> {
  /** Whether a click opens the tip. */
  hasTip = true;
  private _coinType = 0;
  private _itemID = 0;

  /** The currency; 0 while it shows an item. */
  get coinType(): number {
    return this._coinType;
  }
  set coinType(coin: number) {
    this._coinType = coin;
    if (coin) this._itemID = 0;
    this.showPicture();
  }

  /** The item; 0 while it shows a currency. */
  get itemID(): number {
    return this._itemID;
  }
  set itemID(item: number) {
    this._itemID = item;
    if (item) this._coinType = 0;
    this.showPicture();
  }

  protected override awake(): void {
    this.showPicture();
    this.owner!.on("click", this, this.openTip);
  }

  private showPicture(): void {
    const { owner, _coinType: coin, _itemID: item } = this;
    if (!owner || !(coin || item)) return;
    const file = coin ? CoinType.getCoinResId(coin) : CoinType.getItemIcon(item);
    if (owner instanceof IconApe) {
      owner.baseUI = false;
      owner.resID = file;
    } else owner.skin = file && getFullResUrl("icon", file);
  }

  private get isOnButton(): boolean {
    let part: Container | undefined = this.owner!.parent;
    while (part && !(part instanceof Button)) part = part.parent;
    return part !== undefined;
  }

  private openTip(): void {
    const item = this._coinType ? CoinType.getCoinItem(this._coinType) : this._itemID;
    if (this.hasTip && item && !this.isOnButton) found("ItemTips")?.getIns().openId(item);
  }
}
