import { world } from "#client/game/acg/logic/world";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import type { ItemInfo } from "../item/ItemInfo";
import { ListCell } from "../Others/ListCell";

/** A material: how many it takes, and how many there are when not all that the player has can be used. */
interface Material extends ItemInfo {
  count?: number;
  needCnt: number;
}

/** A material of something, with what the player has of it. */
export class CostItem extends ListCell<Material, { ctn: Container; labName?: Label; labCost: Label }> {
  protected override readonly showsOwned = true;

  protected override render(item: Material): void {
    const { ctn, labName, labCost } = this.parts;
    const { needCnt, count = world.data.bag.getItemCountByBaseId(item.dwBaseId) } = item;
    const { info } = UITools.showItem(ctn, item);
    if (labName) labName.text = info.baseInfo?.name;
    labCost.text = [count, needCnt].map(StrTools.getCurrencyStr).join("/");
    labCost.color = count >= needCnt ? "#87655e" : "#bc3131";
  }
}
