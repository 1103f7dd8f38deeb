/*
 * Keeps a list of other players' carts and shows it with the ones that can be robbed on top. A map
 * handed to open or refreshArr, or an incoming message, replaces the list whole, even while the
 * panel is closed. Arrived carts are left out and the order is worked out only at drawing, so the
 * stored list may still hold them.
 */
import { world } from "#client/game/acg/logic/world";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { provideManager, SysRef } from "#sys/SysRef";
import { junxu5UI } from "#ui/junxu5UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { EscortCmd } from "./EscortCmd";
import type { Cart } from "./EscortRoad";

/** The carts of others, those first that the player can rob. */
export class EscortMenu extends ManagerBase<junxu5UI> {
  protected override readonly keepsOthers = true;

  private _carts: readonly Cart[] = [];

  constructor() {
    super(junxu5UI);
  }

  protected override readonly hears = hearing({
    [EscortCmd.RET_ESCORTSIMPLEINFO]: ({ infos }) => {
      this.take(infos);
      if (this.isOpen) this.renderPanel();
    },
  });

  private take(carts: Iterable<Cart>): void {
    this._carts = [...carts].filter(({ playeronlyid }) => playeronlyid !== world.data.OnlyId);
  }

  open(carts: ReadonlyMap<number, Cart>): void {
    this.take(carts.values());
    this.openMe();
  }

  refreshArr(carts: ReadonlyMap<number, Cart>): void {
    this.take(carts.values());
    this.renderPanel();
  }

  canLoot(cart: Cart): boolean {
    return cart.playeronlyid > 0 && cart.quality > 0 && SysRef.escort.refusalOf(cart) === undefined;
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listSupportMe, this._ui.imgArrow);
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  renderPanel(): void {
    // refreshArr gets here without asking whether the panel is open, so there may be no view yet.
    if (!this._ui) return;
    const { listSupportMe } = this._ui;
    // The flags are subtracted as numbers: 1 - 0 puts a cart that can be robbed ahead, and equal
    // ones go by higher quality, then by earlier arrival. Sorting in place leaves _carts alone,
    // because filter has made a new array.
    listSupportMe.array = this._carts
      .filter(({ escortendtick }) => escortendtick > world.data.srvSysSec)
      .sort(
        (one, other) =>
          Number(this.canLoot(other)) - Number(this.canLoot(one)) ||
          other.quality - one.quality ||
          one.escortendtick - other.escortendtick,
      );
  }
}

provideManager("escortMenu", EscortMenu);
