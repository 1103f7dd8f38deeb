/*
 * Draws one floor of the lucky bags: its number, the item and amount that a bag costs, its row of
 * bags and the button for its prize. Each bag gets a copy of the floor's fields with its own place
 * added, so that the bag cells can work out their look by themselves. The prize button leads to a
 * panel and claims nothing directly.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import type { Bag, Floor } from "./floors";
import { LuckyWelfareBagRwdPanel } from "./LuckyWelfareBagRwdPanel";

interface Parts {
  listGoods: List;
  labFloor: Label;
  imgCostIcon: Picture;
  labNum: Label;
  btnGetPrize: ScaleButton;
}

/** A floor as its cell gets it: the bag that was opened there just now, 0 for none. */
export type ShownFloor = Floor & { readonly fresh: number };

/** A floor with its bags. */
export class LuckyWelfareBagBox extends ListCell<ShownFloor, Parts> {
  protected override prepare(): void {
    this.parts.btnGetPrize.on("click", this, this.takePrize);
  }

  protected override render(floor: ShownFloor): void {
    const { listGoods, labFloor, imgCostIcon, labNum, btnGetPrize } = this.parts;
    const { baseInfo, dwCount } = ItemTool.splitAsItem(floor.tpl.costItem);
    labFloor.text = `【第${floor.floor}层】`;
    imgCostIcon.skin = getFullResUrl("icon", `${baseInfo.icon}.png`);
    labNum.text = dwCount;
    // A floor has data once a bag was opened on it, and until then there is no prize to take.
    btnGetPrize.disabled = !floor.data;
    listGoods.array = Array.from({ length: floor.tpl.wefbagNum }, (_, index): Bag => {
      // Places count from 1, which lets a fresh of 0 match no bag. With fresh 2, the second bag
      // alone is new and plays its opening.
      const nPos = index + 1;
      return { ...floor, nPos, isNew: floor.fresh === nPos };
    });
  }

  private takePrize(): void {
    const { data, floor } = this.dataSource!;
    if (data) LuckyWelfareBagRwdPanel.getMe().open(data, floor);
  }
}
