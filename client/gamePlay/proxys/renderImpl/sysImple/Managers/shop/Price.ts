import { world } from "#client/game/acg/logic/world";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Label } from "#engine/text/Label";
import { found } from "../found";
import { CoinIcon, type CoinPicture } from "./CoinIcon";
import { CoinType } from "./CoinType";

/** What something costs in a shop: so much of a currency, or of an item. */
export class Price {
  constructor(
    readonly amount: number,
    private readonly _coin: number,
    private readonly _item = 0,
  ) {}

  /** How much of it the player has. */
  get held(): number {
    return this._item ? world.data.bag.getItemCountByBaseId(this._item) : CoinType.getCoinNum(this._coin);
  }

  /** How often he can pay it. */
  get times(): number {
    return Math.floor(this.held / this.amount);
  }

  /** The file of its picture. */
  get icon(): string | undefined {
    return this._item ? CoinType.getItemIcon(this._item) : CoinType.getCoinResId(this._coin);
  }

  get name(): string {
    return QueryTools.findTpl(this.thing, "mydb_item_base_tbl_utf8")?.name ?? "";
  }

  /** The item that it is, or that stands for the currency. */
  private get thing(): number {
    return this._item || CoinType.getCoinItem(this._coin);
  }

  /** Shows what the player has of it. */
  showPurse(icon: CoinPicture, amount: Label): void {
    const coin = CoinIcon.of(icon);
    if (this._item) coin.itemID = this._item;
    else coin.coinType = this._coin;
    amount.text = StrTools.getCurrencyStr(this.held);
  }

  openTip(): void {
    found("ItemTips")?.getIns().openId(this.thing);
  }

  /** Tells where there is more of it. */
  openWays(): void {
    found("GetWayTip")?.getMe().openID(this.thing);
  }

  /** Leads straight there, where that is possible. */
  getMore(): void {
    if (this._item) this.openTip();
    else CoinType.getCoinWay(this._coin);
  }
}
