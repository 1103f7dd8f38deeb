import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { type Goods, PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager } from "#sys/SysRef";
import { payUI } from "#ui/payUI";
import { ManagerBase } from "./ManagerBase";

type GoodsRow = TplRows["mydb_recharge_tbl"];

/** Lets the player choose how to pay where the build pays on the web. */
export class PayManager extends ManagerBase<payUI> {
  // what the order service calls the two ways
  private readonly _weixin = 103;
  private readonly _zhifubao = 105;

  private _goodsTpl?: GoodsRow;
  private _data = "";

  constructor() {
    super(payUI);
  }

  /** Shows what is being bought. */
  addData(goods: Goods, extra: string): void {
    // the adapters look at the id only, but what they hand on is the row
    this._goodsTpl = goods as GoodsRow;
    this._data = extra;
    if (this._ui) this.showGoods();
  }

  override initPanel(): void {
    this.showGoods();
  }

  private showGoods(): void {
    if (!this._goodsTpl) return;
    this._ui.yuanbao.text = `购买${this._goodsTpl.yb}元宝`;
    this._ui.mony.text = `￥${this._goodsTpl.name}`;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { bntwx, btnzfb, colsebnt } = this._ui;
    if (target === bntwx) this.payBy(this._weixin);
    if (target === btnzfb) this.payBy(this._zhifubao);
    if (target === colsebnt) this.closeMe();
  }

  private payBy(way: number): void {
    if (this._goodsTpl) this.pay(this._goodsTpl, [this._data, Date.now(), LoginInfo.imei, way].join("|"));
  }

  pay(goods: Goods, extra: string): void {
    PfApi.getMe().webPay(goods, extra);
  }
}
provideManager("payManager", PayManager);
