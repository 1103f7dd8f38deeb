/*
 * Sells one pack, whose items, price and goods all come from the first row. The button only orders
 * the payment. When the charge data arrive, the base class asks for the state again, and the
 * answer draws the pack as sold through its claimed bit.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { huodongzi18UI } from "#ui/huodongzi18UI";
import { ItemTool } from "../../item/ItemTool";
import { priceOf } from "../../recharge/price";
import { EconomySrv } from "../../Server/EconomySrv";
import { type PagePlace, PlayerRegressionActImpl } from "./PlayerRegressionActImpl";

/** The width of a reward. */
const REWARD = 106;

/** A pack that returned players can buy once. */
export class PlayerRegressionGift extends PlayerRegressionActImpl<huodongzi18UI> {
  constructor(...place: PagePlace) {
    super(huodongzi18UI, "", place);
  }

  private get goods(): number {
    return Number(this._tpls[0].recId);
  }

  protected override renderPanel(): void {
    const { listPrevRwd, btnBuy, labPrice } = this._ui;
    const [pack] = this._tpls;
    const isSold = this.isClaimed(pack);
    listPrevRwd.array = ItemTool.splitAsItems(pack.rwd);
    UITools.centerList(listPrevRwd, REWARD);
    labPrice.text = priceOf(this.goods);
    btnBuy.label = isSold ? "已售完" : "立即购买";
    btnBuy.disabled = isSold;
  }

  override mouse_click({ target }: ClickEvent): void {
    // Until the first answer `_tpls` is empty, and reading `goods` would throw.
    if (target === this._ui.btnBuy && this._info) EconomySrv.rechargeGoods(this.goods);
  }
}
