/*
 * Draws one thing a trade takes or gives, and answers a press on it. Where the player chooses, the
 * hero is looked up in `CardConvertBag` at each drawing, so the cell keeps no choice itself and
 * must be redrawn after one changes.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { HeroTrade } from "#client/gamePlay/rules/exchanges";
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import { CardTool } from "../../card/cardBase/CardTool";
import { found } from "../../found";
import type { ItemInfo } from "../../item/ItemInfo";
import type { KnownItem } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { TipsWrapper } from "../../tips/TipsWrapper";
import { heroItemOf } from "./heroItems";

/** What a trade takes or gives. */
export interface TradeItem {
  tpl: HeroTrade;
  mainId: number;
  /** The player chooses who goes there; `type` is the place, from 0. */
  ziXuan: boolean;
  type: number;
  item?: KnownItem;
  /** Somebody who comes. */
  isCard?: boolean;
}

/** A hero or a thing of a trade. */
export class CardConvertItemBox extends ListCell<
  TradeItem,
  { imgIcon: Container; change: Container; imgAdd: Container }
> {
  protected override prepare(): void {
    const { imgIcon, change, imgAdd } = this.parts;
    for (const part of [imgIcon, change, imgAdd]) part.on("click", this, this.pressed);
  }

  protected override render({ ziXuan, item, tpl, type }: TradeItem): void {
    const { imgIcon, change, imgAdd } = this.parts;
    // The bag counts places from 1, `type` from 0.
    const hero = ziXuan
      ? CardTool.getCard(
          found("CardConvertBag")
            ?.getMe()
            .getConvertCard(tpl.index, type + 1) ?? 0,
        )
      : undefined;
    const shown: ItemInfo | undefined = hero ? heroItemOf(hero.CardID) : item;
    // The plus sign marks only a place that still waits for a choice.
    imgAdd.visible = ziXuan && !hero;
    change.visible = hero !== undefined;
    UITools.getIconFromCtn(imgIcon)?.removeSelf();
    if (!shown) return;
    const icon = UITools.showItem(imgIcon, { ...shown });
    // The press is left to the handler set in `prepare`.
    icon.mouseEnabled = false;
    // Fits the icon to the cell: one 100 wide in a cell of 80 is scaled to 0.8.
    icon.scaleX = icon.scaleY = this.width / icon.width;
  }

  private pressed(): void {
    const entry = this.dataSource;
    if (!entry) return;
    const { ziXuan, tpl, type, mainId, item } = entry;
    // A place to choose opens the window there, an item that stands for a hero opens his card, and
    // anything else shows its tip.
    if (ziXuan) found("CardConvertBag")?.getMe().showPanel(tpl, type, mainId);
    else if (item?.baseInfo.cardID) SysRef.cardLibraManager.openCardPanel(item.baseInfo.cardID);
    else if (item) TipsWrapper.getMe().showTips(item);
  }
}
