import { world } from "#client/game/acg/logic/world";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { found } from "../../found";
import { ListCell } from "../../Others/ListCell";
import type { ItemInfo } from "../ItemInfo";

/** An item with how many there are: as many as the record says, or else as many as the player has. */
export class ItemNumCell extends ListCell<ItemInfo, { icon: IconApe; num: Label; add?: Container }> {
  protected override readonly showsOwned = true;

  protected override prepare(): void {
    this.parts.add?.on("click", this, this.openTip);
  }

  protected override render(item: ItemInfo): void {
    const { baseInfo } = item.baseInfo ? item : QueryTools.readItemTemplate(item);
    this.parts.icon.resID = `${baseInfo?.icon}.png`;
    this.refreshNum(item.dwCount ? 0 : -1);
  }

  /** Shows how many the player has; with 0, what the record says. */
  refreshNum(source = -1): void {
    const item = this.dataSource;
    if (!item) return;
    const count = source === -1 ? world.data.bag.getItemCountByBaseId(item.dwBaseId) : (item.dwCount ?? 0);
    this.parts.num.text = StrTools.getCurrencyStr(count);
  }

  private openTip(): void {
    if (this.dataSource) found("ItemTips")?.getIns().openId(this.dataSource.dwBaseId);
  }
}
