import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { duihuan1UI } from "#ui/duihuan1UI";
import { ItemTool } from "../../../item/ItemTool";
import type { ColorfulLab } from "../../../Others/runtime/ColorfulLab";
import { CoinIcon } from "../../../shop/CoinIcon";
import { CoinType } from "../../../shop/CoinType";
import { ActivityImpl, type TabPlace } from "../../ActivityImpl";
import { claimsOf, hasBit, leftText } from "../../details";
import type { ShopGoods } from "./AfkItemCell";

/** Where the currency of the idle hunt's event is spent. It opens over the hub. */
export class AfkShopManager extends ActivityImpl<duihuan1UI> {
  protected override readonly keepsOthers = true;

  constructor(...place: TabPlace) {
    super(duihuan1UI, "duihuan1", "", false, place);
  }

  override getCallList(): string[] {
    return [UINotice.UPDATE_WEALTH];
  }

  protected override executeNotice(notice: TotemNotice): void {
    if (notice.getName() === UINotice.UPDATE_WEALTH && this.isOpen && this._subTpls.length) this.showAmount();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listItem, this._ui.imgArrow);
  }

  protected override renderPanel(): void {
    CoinIcon.of(this._ui.imgIcon)!.coinType = this.coin;
    this._ui.listItem.array = this._subTpls.map(tpl => this.goodsOf(tpl));
    this.showAmount();
  }

  private get coin(): number {
    return this._subTpls[0].param3;
  }

  private showAmount(): void {
    this._ui.labNum.text = StrTools.getCurrencyStr(CoinType.getCoinNum(this.coin));
  }

  private goodsOf(tpl: ActivityLine): ShopGoods {
    return {
      ...ItemTool.splitAsItem(tpl.rwd0, ":"),
      canOperate: true,
      line: tpl,
      gotted: claimsOf(this._info, tpl) || Number(hasBit(this._info.awardedBit, tpl)),
      limit: tpl.limitCnt,
      price: tpl.param1,
      cointype: tpl.param3,
      resID: CoinType.getCoinResId(tpl.param3),
      count: tpl.param2,
    };
  }

  // ---- the time that is left

  protected override get timeLabel(): ColorfulLab {
    return this._ui.labTime;
  }

  protected override get tellsEnd(): boolean {
    return true;
  }

  protected override showLeft(label: ColorfulLab, left: number): void {
    label.text = leftText(left);
  }

  protected override showEnd(label: ColorfulLab): void {
    label.text = "";
  }
}
