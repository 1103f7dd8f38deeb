/*
 * Fills one cell with goods of the mall and decides what a tap on it does. The row and the bought
 * count are turned into terms for the base class, and the ladder badge and the VIP mark are added
 * on top. The VIP level is compared both when the cell is drawn and when it is tapped, so a tap
 * goes by the level of that moment.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Picture } from "#engine/Picture";
import type { HtmlText } from "#engine/text/HtmlText";
import { found } from "../found";
import { vipName } from "../vip/vipLevel";
import { GoodsCell } from "./GoodsCell";
import { type Goods, limitWords, priceOf } from "./goods";

/** Goods of the mall. */
export class ShopCell extends GoodsCell<Goods, { imgLadder: Picture; htmlVIP: HtmlText }> {
  protected override termsOf({ row, gotted }: Goods) {
    return {
      price: priceOf(row),
      limit: row.limit,
      bought: gotted,
      words: limitWords(row.resetType),
      tag: row.count === "0" ? "" : row.count,
    };
  }

  protected override render(goods: Goods): void {
    super.render(goods);
    const { imgLadder, htmlVIP, limit, ldesc } = this.parts;
    const { reqLadder, superItem } = goods.row;
    // Ladder 0 has a badge too, hence the comparison with 0 instead of a test for truth.
    imgLadder.visible = reqLadder >= 0;
    if (imgLadder.visible) imgLadder.skin = getFullResUrl("uiClip", "shop", `xiangou${reqLadder}.png`);
    htmlVIP.visible = isForOthers(goods);
    if (!htmlVIP.visible) return;
    limit.visible = ldesc.visible = false;
    htmlVIP.html = RTTool.cStr(vipName(superItem), "#bc3131") + RTTool.cStr("专属", "#6d4226");
  }

  protected override choose(goods: Goods): void {
    // With superItem 2 a player of VIP 1 gets only this message, while VIP 2 goes on as with other
    // goods.
    if (isForOthers(goods)) SendMsgTools.message(`需达到${vipName(goods.row.superItem)}及以上才能购买`);
    else super.choose(goods);
  }

  protected override offer(goods: Goods): void {
    found("GoodTips")?.getMe().open(goods);
  }
}

/** Only players of a higher VIP level can buy them. */
const isForOthers = ({ row }: Goods): boolean => row.superItem > MyLogicData.VipLev;
