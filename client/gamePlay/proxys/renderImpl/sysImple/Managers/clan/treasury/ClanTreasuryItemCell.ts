/*
 * Shows one kind of thing with its name, unit, price and stock. A tap on the picture opens the
 * item's tips, while the button leads to ClanTreasuryTip, provided that the player's merit pays
 * for one unit. The price comes from priceOf with the entry's own clanType, both when drawn and
 * when tapped.
 */
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell, partsOf } from "../../Others/ListCell";
import { CoinIcon, type CoinPicture } from "../../shop/CoinIcon";
import { ItemTips } from "../../tips/ItemTips";
import { ClanTreasuryTip } from "./ClanTreasuryTip";
import { meritOfPlayer, priceOf, type TreasuryEntry } from "./treasury";

interface Parts {
  imgBg: Container;
  labName: Label;
  /** How many make a unit. */
  labNum: Label;
  labCost: Label;
  imgMoneyType: CoinPicture;
  btnBuy: Container;
}

/** A kind of thing in the treasury; its button takes some out. */
export class ClanTreasuryItemCell extends ListCell<TreasuryEntry, Parts> {
  protected override prepare(): void {
    const { imgBg, btnBuy } = this.parts;
    imgBg.on("click", this, () => ItemTips.getIns().openTips({ ...this.dataSource! }, ACGRender.myFloat));
    btnBuy.on("click", this, this.choose);
  }

  protected override render(entry: TreasuryEntry): void {
    const { imgBg, labName, labNum, labCost, imgMoneyType, btnBuy } = this.parts;
    const { name, treasuryItemCnt: unit } = entry.baseInfo;
    const { coin, amount } = priceOf(entry, entry.clanType);
    UITools.showItem(imgBg, entry).mouseEnabled = false;
    labName.text = name;
    // The number stays blank when a unit is a single thing.
    labNum.text = unit > 1 ? unit : "";
    // Stock is told in whole units: 25 pieces with a unit of 10 show as 2.
    labCost.text = `库存:${Math.floor(entry.num / unit)}`;
    CoinIcon.of(imgMoneyType).coinType = coin;
    partsOf<{ labCost: Label }>(btnBuy).labCost.text = amount;
  }

  private choose(event: ClickEvent): void {
    // Keeps the tap on the button from reaching listeners further up.
    event.stopPropagation();
    const entry = this.dataSource!;
    // Only the price of one unit is checked here; the tip works out how many units the merit
    // allows.
    if (meritOfPlayer() < priceOf(entry, entry.clanType).amount) SendMsgTools.message("资源不足");
    else ClanTreasuryTip.getMe().open(entry);
  }
}
