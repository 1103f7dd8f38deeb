import { world } from "#client/game/acg/logic/world";
import type { CostumePack } from "#client/gamePlay/rules/costumeShop";
import type { SkinRow } from "../../card/feature/SkinStore";

/** A costume in the shop, and what the server has told of it. */
export class FashionPack {
  private _buys = 0;
  // in the server's seconds
  private _opens = Number.POSITIVE_INFINITY;
  private _ends = 0;
  private _discountEnds = 0;

  constructor(
    readonly tpl: CostumePack,
    readonly skin: SkinRow,
  ) {}

  /** Takes over what the server tells. Of one that is still to open, the table says how long it stays. */
  sync({ begintime, endtime, rebateEndtime, buys }: netData.stShizhuangshop): void {
    this._buys = buys;
    this._opens = world.data.srvSysSec + begintime;
    this._ends = this._opens + (begintime ? this.tpl.duraT : endtime);
    this._discountEnds = this._opens + (begintime ? this.tpl.discDuraT : rebateEndtime);
  }

  get isTold(): boolean {
    return this._opens !== Number.POSITIVE_INFINITY;
  }

  get isOpen(): boolean {
    const { srvSysSec } = world.data;
    return srvSysSec >= this._opens && (!this.tpl.duraT || srvSysSec < this._ends);
  }

  get isSoldOut(): boolean {
    return this._buys >= this.tpl.limitT;
  }

  /** The row of the recharge table with which it is bought now. */
  get goods(): number {
    return world.data.srvSysSec < this._discountEnds ? this.tpl.discGoodsID : this.tpl.origGoodsID;
  }
}
