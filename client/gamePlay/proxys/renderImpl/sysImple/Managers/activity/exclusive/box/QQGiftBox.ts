/*
 * Draws one pack in the list of packs and starts its purchase. The click handler is bound in
 * `prepare` and reads `dataSource` only when it runs, so it buys the pack that the cell shows at
 * that moment. `render` fills the controls from the entry and does not touch the handler.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ChannelGift } from "#client/gamePlay/rules/channelGifts";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import { ItemTool } from "../../../item/ItemTool";
import { ListCell } from "../../../Others/ListCell";
import { EconomySrv } from "../../../Server/EconomySrv";
import { sellsHere } from "../channel";

/** A pack, and whether the player has bought it as often as he may. */
export interface ChannelPack {
  readonly tpl: ChannelGift;
  readonly hasGet: boolean;
}

interface Parts {
  labName: Label;
  labReqDesc: HtmlText;
  listItem: List;
  btnOper: Button;
}

const GAP = 6;

/** A pack that only some platforms sell. */
export class QQGiftBox extends ListCell<ChannelPack, Parts> {
  protected override prepare(): void {
    this.parts.btnOper.on("click", this, () => {
      if (sellsHere()) EconomySrv.rechargeGoods(this.dataSource!.tpl.rechargeId);
      else SendMsgTools.message("平台不支持购买礼包");
    });
  }

  protected override render({ tpl, hasGet }: ChannelPack): void {
    const { labName, labReqDesc, listItem, btnOper } = this.parts;
    labName.text = `【${tpl.name}】`;
    // The name must be set before this, because its measured width places the description: a name
    // at 10 that is 100 wide puts it at 116.
    labReqDesc.x = labName.x + labName.textWidth + GAP;
    labReqDesc.html = StrTools.formatHTML(tpl.desc);
    listItem.array = ItemTool.splitAsItems(tpl.prize);
    // The button's text is the name in the recharge row; without such a row it is undefined.
    const price = QueryTools.findTpl(tpl.rechargeId, "mydb_recharge_tbl")?.name;
    // The first argument is fixed, so only `hasGet` decides between the price and the sold-out
    // text.
    showClaim(btnOper, undefined, claimState(true, hasGet), { ready: price, claimed: "已购买" });
  }
}
