/*
 * Shows one costume of the shop with its pictures, its rewards and a button that buys it. The
 * button's label and the order both come from the pack's current goods, so the price that is shown
 * belongs to what is ordered. The shop's manager calls showPrice again while the list stands,
 * since the goods change when a discount ends.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { List } from "#engine/controls/List";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { priceOf } from "../../recharge/price";
import { EconomySrv } from "../../Server/EconomySrv";
import type { FashionPack } from "./FashionPack";
import { FashionPrevPanel } from "./FashionPrevPanel";

interface Parts {
  /** The hero in his costume, and its name. */
  imgBg: IconApe;
  imgAdv: IconApe;
  listRwd: List;
  btnBuy: ScaleButton;
}

/** A costume in the shop's window. */
export class FashionShopCell extends ListCell<FashionPack, Parts> {
  protected override prepare(): void {
    const { imgBg, btnBuy } = this.parts;
    // The pack is looked up at the tap, so it is the one that the cell holds then.
    imgBg.on("click", this, () => FashionPrevPanel.getMe().showFashion(this.dataSource!));
    btnBuy.on("click", this, this.buy);
  }

  protected override render({ tpl }: FashionPack): void {
    const { imgBg, imgAdv, listRwd } = this.parts;
    imgBg.resID = tpl.bgRes;
    imgAdv.resID = tpl.advRes;
    listRwd.array = ItemTool.splitAsItems(tpl.rwd);
    this.showPrice();
  }

  /** The discount may have ended meanwhile. */
  showPrice(): void {
    const { btnBuy } = this.parts;
    const { isSoldOut, goods } = this.dataSource!;
    btnBuy.label = isSoldOut ? "已售罄" : priceOf(goods);
    btnBuy.disabled = isSoldOut;
  }

  private buy(): void {
    const { isOpen, goods } = this.dataSource!;
    // Checked against the clock again, as the costume may have left since the list was last drawn.
    if (isOpen) EconomySrv.rechargeGoods(goods);
    else SendMsgTools.message("该礼包活动时间已结束");
  }
}
