/*
 * Shows one row of a shop whose goods are unlocked by the number of draws, and answers the row's
 * button. The row's entry carries the goods together with the draws and purchases so far, so
 * rendering and clicking judge from the same numbers. A click on locked goods gives a message; on
 * open goods it hands the entry on to the dialog that asks for a count.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { readPairs } from "#client/game/resource/format/lists";
import type { DrawGoods } from "#client/gamePlay/rules/exchanges";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { found } from "../../found";
import { ItemTool } from "../../item/ItemTool";
import { ListCell, partsOf } from "../../Others/ListCell";
import type { CostHtml } from "../../Others/runtime/CostHtml";

/** Goods that open with draws. */
export interface DrawGoodsEntry {
  tpl: DrawGoods;
  /** The draws so far. */
  sTime: number;
  /** How often they were bought. */
  time?: number;
}

export class MoreActCell extends ListCell<
  DrawGoodsEntry,
  { listItem: List; btnGet: Button; prog: Label; limit: Label }
> {
  protected override prepare(): void {
    this.parts.btnGet.on("click", this, this.onClick);
  }

  /**
   * With a goal of 10, 9 draws leave the goods locked and 10 open them. A row without an entry
   * counts as locked.
   */
  private get isOpen(): boolean {
    const entry = this.dataSource;
    return entry !== undefined && entry.sTime >= entry.tpl.goal;
  }

  private onClick(): void {
    // Locked goods keep their button enabled, since render disables it by the limit alone, so the
    // lock has to be checked here.
    if (!this.isOpen) return SendMsgTools.message("尚未解锁");
    found("MoreActGoodTip")?.getMe().open(this.dataSource!);
  }

  protected override render({ tpl, sTime, time = 0 }: DrawGoodsEntry): void {
    const { listItem, btnGet, prog, limit } = this.parts;
    const { boxCost, imgTip } = partsOf<{ boxCost: CostHtml; imgTip: Container }>(btnGet);
    // The first pair of the costs is the whole price as far as the row shows it.
    const [price] = readPairs(tpl.costs);
    listItem.array = ItemTool.splitAsItems(tpl.items);
    if (price) {
      boxCost.Icon.itemID = price.type;
      boxCost.setCost(-1, price.value);
    }
    imgTip.visible = false;
    prog.text = this.isOpen ? "已解锁" : `召唤${sTime}/${tpl.goal}次`;
    limit.text = `限购${time}/${tpl.limit}`;
    // With a limit of 5, the fifth purchase disables the button.
    btnGet.disabled = time >= tpl.limit;
  }
}
