/*
 * Draws one reward of a choice box and lets a click look into a choice box among the rewards.
 * `render` marks the item as operable by its type, and `openInner` goes by that same mark, so its
 * click handler ignores other rewards.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { found } from "../found";
import type { KnownItem } from "../item/ItemTool";
import { ItemType } from "../item/ItemType";
import { type ClickableItem, IconGridNameCellL } from "../Others/IconGridNameCellL";

/** What a choice box offers; a choice box inside it shows in turn what it offers. */
export class SelectTipCell extends IconGridNameCellL {
  protected override prepare(): void {
    this.on("click", this, this.openInner);
  }

  protected override render(item: ClickableItem): void {
    item.canOperate = ItemType.isSelectItem(item);
    super.render(item);
    const { name } = this.parts;
    // Runs after the parent's `render`, because it shortens the text already in the label.
    if (name) name.text = StrTools.getSimpleName(name.text);
  }

  private openInner(): void {
    const item = this.dataSource;
    if (item?.canOperate)
      found("SelectTips1")
        ?.getMe()
        .open(item as KnownItem);
  }
}
