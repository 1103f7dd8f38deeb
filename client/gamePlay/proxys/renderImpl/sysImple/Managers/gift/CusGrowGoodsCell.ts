/*
 * Shows one offer for the chosen hero and sells it. What is left and whether the hero qualifies
 * are asked of the manager's `custom` at each drawing and again at each press, so the cell keeps
 * no counts. A purchase only starts the recharge; the cell shows its result when it is next drawn.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { GrowthGift } from "#client/gamePlay/rules/growthPacks";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { EconomySrv } from "../Server/EconomySrv";

const TEXT = "#87655e";

/** Something that is sold for the hero whom the player has chosen. */
export class CusGrowGoodsCell extends ListCell<
  GrowthGift,
  { btnBuy: ScaleButton; listItem: List; labDesc: HtmlText; labRestNum: HtmlText }
> {
  protected override prepare(): void {
    this.parts.btnBuy.on("click", this, this.buy);
  }

  private get remaining(): number {
    const { custom } = SysRef.growthGiftManager;
    // Never below 0: with a limit of 2, one purchase leaves 1, and two or more leave 0.
    return Math.max(0, this.dataSource!.limitNum - custom.boughtOf(this.dataSource!));
  }

  protected override render(tpl: GrowthGift): void {
    const { btnBuy, listItem, labDesc, labRestNum } = this.parts;
    const left = this.remaining;
    // Once nothing is left, all items of the offer are marked as got and turned grey together.
    listItem.array = ItemTool.splitAsItems(tpl.payReward, "|", "_", undefined, { got: !left, setGray: !left });
    labDesc.html = StrTools.formatHTML(tpl.desc);
    labRestNum.html = RTTool.cStr("限购", TEXT) + RTTool.cStr(left, "#3b9063") + RTTool.cStr("次", TEXT);
    btnBuy.label = left ? tpl.sPrice : "已购买";
    // it tells whoever presses it what is missing
    btnBuy.gray = !left || !SysRef.growthGiftManager.custom.isAvailable(tpl);
  }

  private buy(): void {
    const { custom } = SysRef.growthGiftManager;
    const tpl = this.dataSource!;
    // The order decides which message comes. Without a locked hero isAvailable is false as well,
    // so asking it first would blame the star of a hero who isn't chosen yet.
    if (!custom.lockedSign) SendMsgTools.message("尚未锁定定制英雄");
    else if (!custom.isAvailable(tpl)) SendMsgTools.message("英雄星级未达到要求");
    else if (!this.remaining) SendMsgTools.message("已售罄");
    else EconomySrv.rechargeGoods(tpl.nrechargeid);
  }
}
