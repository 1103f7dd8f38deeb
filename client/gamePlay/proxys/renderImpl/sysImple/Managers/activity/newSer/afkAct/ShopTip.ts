import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { daojugoumai1UI } from "#ui/daojugoumai1UI";
import { CoinType } from "../../../shop/CoinType";
import { CountChooser } from "../../../tips/CountChooser";
import { TipsBase } from "../../../tips/TipsBase";
import { ActivityCmd } from "../../cmd/ActivityCmd";
import type { ShopGoods } from "./AfkItemCell";

/** Asks how many of some goods the player wants. */
export class ShopTip extends TipsBase<daojugoumai1UI, ShopGoods> {
  private _chooser!: CountChooser;

  static readonly getMe = single(() => create(ShopTip, daojugoumai1UI, "daojugoumai1", "", false));

  /** The shop closes at midnight. */
  override getNoticeList(): readonly string[] {
    return [DAY_CHANGED];
  }

  override exeNotice(): void {
    this.closeMe();
  }

  override initPanel(): void {
    const { sliderNum: slider, btnReduce: less, btnAdd: more, btnMax: most } = this._ui;
    this._chooser = new CountChooser({ slider, less, more, most }, count => this.showCount(count));
  }

  override renderInfo(): void {
    const { boxItem, labName, labCost, imgCost, labLimit, imgCount } = this._ui;
    const { limit, gotted, price, resID = "", count, baseInfo } = this._info;
    boxItem.dataSource = this._info;
    labName.text = baseInfo.name;
    labCost.text = StrTools.getCurrencyStr(price);
    imgCost.resID = resID;
    labLimit.text = `还可购买${limit - gotted}次`;
    imgCount.visible = count !== 0;
    this._chooser.offer(1, limit - gotted, 1, Math.floor(this.held / price));
  }

  /** How much the player has of what the goods cost. */
  private get held(): number {
    const { cointype, isItem } = this._info;
    return isItem ? world.data.bag.getItemCountByBaseId(cointype) : CoinType.getCoinNum(cointype);
  }

  private showCount(count: number): void {
    const { labNum, labTotal } = this._ui;
    const { price } = this._info;
    labNum.text = count;
    labTotal.text = StrTools.getCurrencyStr(count * price);
    labNum.color = labTotal.color = count * price > this.held ? "#bc3131" : "#493333";
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnBuy, btnCancel } = this._ui;
    if (target === btnBuy) this.buy();
    if (target === btnBuy || target === btnCancel) this.closeMe();
  }

  private buy(): void {
    const { mainID: mainid, subID: subid } = this._info.line;
    this.sendRpcNotice(ActivityCmd.REQ_GET_SUB_ACT_RWD, { mainid, subid, num: this._chooser.count });
  }
}
