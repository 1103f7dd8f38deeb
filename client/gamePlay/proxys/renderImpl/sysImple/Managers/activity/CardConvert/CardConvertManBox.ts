/*
 * Lays out one trade in three lists, heroes and things that go and who comes, with the number of
 * times left and the button that makes it. The lists get plain entries that `CardConvertItemBox`
 * draws; the chosen heroes are not among them but come from `CardConvertBag`, which also checks
 * and sends the request.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { givenHeroes, type HeroTrade } from "#client/gamePlay/rules/exchanges";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { found } from "../../found";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import type { TradeItem } from "./CardConvertItemBox";

/** A trade, and how often the player can still make it. */
export interface Trade {
  tpl: HeroTrade;
  convertNum: number;
  /** The activity. */
  mainId: number;
  /** Its place in the activity's own order. */
  index: number;
}

interface Parts {
  listSpendCard: List;
  listSpendItem: List;
  listAimCard: List;
  labRestNum: HtmlText;
  btnBuy: Button;
}

/** Heroes and things that go, and who comes for them. */
export class CardConvertManBox extends ListCell<Trade, Parts> {
  protected override prepare(): void {
    this.parts.btnBuy.on("click", this, () => {
      // The trade is read at the press, so the button fits whatever row the cell shows by then.
      if (this.dataSource) found("CardConvertBag")?.getMe().sendCardConvert(this.dataSource.tpl.index);
    });
  }

  protected override render({ tpl, convertNum, mainId }: Trade): void {
    const { listSpendCard, listSpendItem, listAimCard, labRestNum, btnBuy } = this.parts;
    const entry = { tpl, mainId, ziXuan: false, type: 0 };
    // One entry for each place, numbered from 0; the templates that fit are left to the window.
    listSpendCard.array = givenHeroes(tpl).map((_, type): TradeItem => ({ ...entry, ziXuan: true, type }));
    // At 0 neither choosing nor trading is possible.
    listSpendCard.disabled = btnBuy.disabled = !convertNum;
    listSpendItem.array = ItemTool.splitAsItems(tpl.spendItem).map((item): TradeItem => ({ ...entry, item }));
    listAimCard.array = ItemTool.splitAsItems(tpl.aimCard).map((item): TradeItem => ({ ...entry, item, isCard: true }));
    const words = (text: string): string => RTTool.cStr(text, "#87655e", 24);
    // With one left this reads 剩余1次 with a green number; at 0 the number is red.
    labRestNum.html = words("剩余") + RTTool.cStr(convertNum, convertNum ? "#3b9063" : "#bc3131", 24) + words("次");
  }
}
