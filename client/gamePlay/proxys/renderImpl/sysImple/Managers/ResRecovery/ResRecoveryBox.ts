/*
 * Draws one row of what can be taken back and asks for it when its button is pressed. The manager
 * hands in a record, and render turns it into reward icons, a title with the times left, and a
 * button that is free, priced or used up. A press changes nothing here: the request goes out
 * through SysRef.resRecovery, and the row shows new numbers once the list is filled again.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { readPairs } from "#client/game/resource/format/lists";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { recovered } from "#client/gamePlay/rules/recovery";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import type { CostHtml } from "../Others/runtime/CostHtml";
import { CoinType } from "../shop/CoinType";

/** Something that was missed: how often, how much of it was taken back, and the rewards of one time. */
export interface Missed {
  readonly tpl: RowIn<"mydb_ziyuanzhaohui_tbl">;
  readonly isPaid: boolean;
  readonly nTotal: number;
  readonly nNum: number;
  readonly item: string;
}

/** A mode that was left unplayed, with the button that takes back what one time brings. */
export class ResRecoveryBox extends ListCell<Missed, { btnGet: ScaleButton; listItem: List; name: HtmlText }> {
  protected override prepare(): void {
    this.parts.btnGet.on("click", this, () => {
      const { tpl, isPaid } = this.dataSource!;
      SysRef.resRecovery.sendZIYUANZHAOHUI(tpl.recoveryType, isPaid);
    });
  }

  protected override render({ tpl, isPaid, nTotal, nNum, item }: Missed): void {
    const { btnGet, listItem, name } = this.parts;
    // With 3 times missed and 1 taken back, 2 are left. At 0 the button is disabled and reads 已找回
    // on both tabs, without a price.
    const left = nTotal - nNum;
    const rewards = recovered(readPairs(item), isPaid);
    listItem.array = ItemTool.querySrvItems(rewards.map(({ type, value }) => ({ itemid: type, itemcount: value })));
    name.html = RTTool.cStr(titleOf(tpl.name), "#493333", 26) + RTTool.cStr(`　可找回${left}次`, "#87655e", 24);
    const hasPrice = isPaid && left > 0;
    btnGet.disabled = !left;
    btnGet.label = hasPrice ? "" : left ? "免费找回" : "已找回";
    const cost = btnGet.getChildByName<CostHtml>("iconBox")!;
    // Set on every render, because the same cell may have shown a priced row before.
    cost.visible = hasPrice;
    if (!hasPrice) return;
    cost.Icon.coinType = CoinType.YB;
    cost.setCost(-1, tpl.ybConsume, undefined, undefined, false, 28);
  }
}

/** "日常副本_聚宝洞副本" is shown as "日常副本·聚宝洞". */
function titleOf(name: string): string {
  // A name without an underscore has no place and is returned whole. Only the first 副本 is cut from
  // the place.
  const [mode, place] = name.split("_");
  return place ? `${mode}·${place.replace("副本", "")}` : mode;
}
