/*
 * Shows one pack of the mall as a list cell and starts its purchase. The pack given to `render`
 * decides the badge, the price and the state of the button, while a click reads the pack from the
 * cell's data at that moment. A pack with a `rechargeid` is ordered for money, the others cost
 * ingots and are asked about first. Buying changes nothing in the cell itself; the manager fills
 * the list anew when word of the packs arrives.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { world } from "#client/game/acg/logic/world";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { askToPay } from "../Others/askToPay";
import { ListCell } from "../Others/ListCell";
import { priceOf } from "../recharge/price";
import { EconomySrv } from "../Server/EconomySrv";
import { SPMallCmd } from "./SPMallCmd";
import type { MallPack } from "./SPMallManager";

interface Parts {
  name: Label;
  desc: HtmlText;
  rwds: List;
  resBg: Picture;
  btnBuy: ScaleButton;
  forever: Container;
  month: Container;
  week: Container;
}

const [MONTH, WEEK] = [30, 7];

/** A pack of the privilege mall. */
export class SPMallBox extends ListCell<MallPack, Parts> {
  protected override prepare(): void {
    this.parts.btnBuy.on("click", this, this.handleBuy);
  }

  protected override render({ tpl, isOwned }: MallPack): void {
    const { name, desc, rwds, resBg, btnBuy, forever, month, week } = this.parts;
    name.text = `【${tpl.name}】`;
    desc.html = StrTools.formatHTML(tpl.desc);
    rwds.array = ItemTool.splitAsItems(tpl.rwd);
    resBg.skin = getFullResUrl("uiACBase", tpl.day ? "img_txdi1.png" : "img_txdi2.png");
    // Visibility is written for all three badges, shown or not, so none stays from a pack the cell
    // held before. With `day` 7 the week badge shows, with 0 the one for ever, and with a number
    // such as 14 none.
    for (const [badge, isShown] of [
      [forever, !tpl.day],
      [month, tpl.day === MONTH],
      [week, tpl.day === WEEK],
    ] as const) {
      badge.visible = isShown;
      badge.getChildByName("lab0")!.visible = isOwned;
      badge.getChildByName("lab1")!.visible = !isOwned;
    }
    const forIngots = !tpl.rechargeid;
    const ingot = btnBuy.getChildByName("yb")!;
    btnBuy.disabled = isOwned;
    // Being owned outranks the price. Otherwise an ingot price of 288 shows as the bare number,
    // and a pack for money takes its text from its recharge id.
    btnBuy.getChildByName<Label>("price")!.text = isOwned
      ? "已购买"
      : forIngots
        ? tpl.nowPrice
        : priceOf(tpl.rechargeid);
    ingot.visible = forIngots && !isOwned;
    ingot.getChildByName("tip")!.visible = tpl.nowPrice < world.data.wealth.yb;
  }

  private handleBuy(): void {
    const { index, rechargeid, name, nowPrice } = this.dataSource!.tpl;
    // The request for an ingot pack is sent from the callback handed to `askToPay`, so the click
    // alone spends nothing.
    if (rechargeid) EconomySrv.rechargeGoods(rechargeid);
    else askToPay(name, nowPrice, () => SysRef.sendRpcNotice(SPMallCmd.REQ_MALL_GET, { index }));
  }
}
