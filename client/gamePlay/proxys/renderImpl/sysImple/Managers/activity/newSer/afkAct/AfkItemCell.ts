import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import type { KnownItem } from "../../../item/ItemTool";
import { type ClickableItem, IconGridNameCellL } from "../../../Others/IconGridNameCellL";
import { ShopTip } from "./ShopTip";

/** Goods of an exchange shop. */
export interface ShopGoods extends KnownItem, Pick<ClickableItem, "canOperate"> {
  /** The line that is claimed for them. */
  readonly line: Pick<ActivityLine, "mainID" | "subID">;
  /** How often they were bought, and how often they can be. */
  readonly gotted: number;
  readonly limit: number;
  readonly price: number;
  /** The currency that they cost, or the item; the file of its picture. */
  readonly cointype: number;
  readonly isItem?: boolean;
  readonly resID?: string;
  /** Not 0 for what is recommended. */
  readonly count: number;
}

interface Parts {
  limit: Label;
  /** The stamp on what is sold out. */
  nil: Container;
  /** The mark of what is recommended. */
  imgCount: Container;
  btnGet: ScaleButton;
  /** The currency, on the button. */
  icon: EditorImg;
}

/** Goods with their price on the button. */
export class AfkItemCell extends IconGridNameCellL<ShopGoods, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.choose);
  }

  private get isSoldOut(): boolean {
    const { gotted, limit } = this.dataSource!;
    return gotted >= limit;
  }

  protected override render(goods: ShopGoods): void {
    super.render(goods);
    const { isSoldOut } = this;
    const { ctn, limit, nil, imgCount, btnGet, icon } = this.parts;
    limit.text = `${goods.gotted}/${goods.limit}`;
    nil.visible = ctn.disabled = isSoldOut;
    imgCount.visible = goods.count !== 0;
    btnGet.visible = icon.visible = !isSoldOut;
    btnGet.label = String(goods.price);
    icon.resID = goods.resID ?? "";
  }

  private choose(): void {
    if (!this.isSoldOut) ShopTip.getMe().open(this.dataSource!);
  }
}
