/*
 * Shows the goods of one shelf with limits, purse and reset button. The shelf is handed in on
 * opening and stays for later drawings, while counts, purchases and resets remain with the shop
 * manager, which calls `renderPanel` when they change.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import { shop4UI } from "#ui/shop4UI";
import { ManagerBase } from "../ManagerBase";
import { CoinIcon } from "./CoinIcon";
import type { Shelf } from "./catalogue";
import { forLevel, jadeDust, priceOf } from "./goods";
import type { ShopRow } from "./ShopTpl";
import { ShopType } from "./ShopType";

/** One shop of the mall, or one page of it, in a window that other features open. */
export class ShopTip extends ManagerBase<shop4UI> {
  protected override readonly keepsOthers = true;

  private _type = 0;
  private _shelf?: Shelf;
  private _goods: readonly ShopRow[] = [];

  constructor() {
    super(shop4UI);
  }

  openType(type: number, shelf: Shelf): void {
    // Type and shelf are stored before opening, because `afterOpen` and `renderPanel` read the
    // shelf without checking for it.
    this._type = type;
    this._shelf = shelf;
    this.openMe();
  }

  override initPanel(): void {
    this._ui.labResetTime.visible = this._ui.boxTime.visible = false;
    UITools.bindListScrollTip(this._ui.listItem, this._ui.imgArrow);
  }

  override afterOpen(): void {
    this._ui.labTitle.text = this._shelf!.name;
    this._ui.listItem.scrollTo(0);
    this.renderPanel();
  }

  renderPanel(): void {
    if (!this.isOpen) return;
    const { listItem, btnReset, imgReCoin, labReCoin } = this._ui;
    // Filtered at each drawing, so a new level can bring in more goods while the window is open.
    this._goods = forLevel(this._shelf!.goods);
    listItem.array = SysRef.shopManager.list(this._goods);
    // With no goods for this level there is no currency either, and the reset button is hidden.
    const [coin, amount] = this._goods[0]?.resetCost ?? [];
    btnReset.visible = Boolean(coin);
    if (coin) CoinIcon.of(imgReCoin).coinType = coin;
    labReCoin.text = `${amount}重置`;
    this.recount();
  }

  protected override recount(): void {
    const { imgIcon, labNum, imgCost2, imgIcon2, labNum2 } = this._ui;
    // Without goods the purse keeps what it showed before.
    if (this._goods[0]) priceOf(this._goods[0]).showPurse(imgIcon, labNum);
    imgCost2.visible = this._type === ShopType.GEM;
    jadeDust.showPurse(imgIcon2, labNum2);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnReset) SysRef.shopManager.askReset(this._type, this._goods);
  }
}
