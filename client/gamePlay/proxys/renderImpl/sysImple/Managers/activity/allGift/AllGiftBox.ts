import type { ScaleButton } from "#client/customUI/ScaleButton";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { List } from "#engine/controls/List";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { EconomySrv } from "../../Server/EconomySrv";
import type { Chest } from "./GiftBox";

/** A pack, how many of it are left, and the chests that its sales open. */
export interface SharedPack {
  readonly pack: Chest & { readonly left: number };
  readonly chests: readonly Chest[];
}

interface Parts {
  name: Picture;
  rwd: List;
  count: Label;
  price: Label;
  buy: ScaleButton;
  gift: List;
  proRwd: ProgressBar;
}

const CHEST = 66;
const WHOLE_BAR = 461;

/** A pack with its chests, and the bar that leads from one to the next. */
export class AllGiftBox extends ListCell<SharedPack, Parts> {
  protected override prepare(): void {
    this.parts.buy.on("click", this, () => EconomySrv.rechargeGoods(this.dataSource!.pack.tpl.param1));
  }

  protected override render({ pack: { tpl, left, hasGet }, chests }: SharedPack): void {
    const { name, rwd, count, price, buy, gift } = this.parts;
    const sold = tpl.param2 - left;
    name.skin = getFullResUrl("uiACBase", tpl.desc);
    rwd.array = ItemTool.splitAsItems(tpl.rwd0, "|", ":");
    count.text = `${sold}/${tpl.param2}`;
    price.text = `原价${tpl.param4}元`;
    buy.label = hasGet ? "已购买" : (QueryTools.findTpl(tpl.param1, "mydb_recharge_tbl")?.name ?? "");
    buy.disabled = hasGet || left <= 0;
    gift.array = chests;
    this.showSales(
      sold,
      chests.map(({ tpl }) => tpl.param1),
    );
  }

  /** The bar ends at the next chest, and is filled as far as the sales have come. */
  private showSales(sold: number, goals: readonly number[]): void {
    const { gift, proRwd } = this.parts;
    const next = goals.findIndex(goal => goal > sold);
    // it begins before the first chest
    const begin = gift.x - proRwd.x;
    const step = CHEST + gift.spaceX;
    const middle = (chest: number): number => begin + chest * step + CHEST / 2;
    if (next < 0) {
      proRwd.width = begin + WHOLE_BAR;
      proRwd.value = 1;
    } else if (next === 0) {
      proRwd.width = middle(0) + CHEST - gift.spaceX / 2;
      proRwd.value = sold / goals[0];
    } else {
      const [from, to] = [goals[next - 1], goals[next]];
      proRwd.width = middle(next);
      proRwd.value = (middle(next - 1) + ((sold - from) / (to - from)) * step) / middle(next);
    }
  }
}
