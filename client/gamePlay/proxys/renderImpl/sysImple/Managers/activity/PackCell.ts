import type { ScaleButton } from "#client/customUI/ScaleButton";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import type { ActivityPack } from "#client/gamePlay/rules/activityTables";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { priceOf } from "../recharge/price";
import { EconomySrv } from "../Server/EconomySrv";

/** A pack for money, and how often the player has bought it. */
export interface Pack {
  readonly tpl?: ActivityPack;
  readonly times: number;
}

/** The controls of a pack, which scenes name differently. */
export interface PackControls {
  things: List;
  left: HtmlText;
  button: ScaleButton;
}

/** The base of packs that are bought for money: what is in it, how many are left, and its price on the button. */
export abstract class PackCell<Parts extends object> extends ListCell<Pack, Parts> {
  protected abstract get controls(): PackControls;

  /** What the button says when none are left. */
  protected abstract get soldOut(): string;

  protected override prepare(): void {
    this.controls.button.on("click", this, this.buyPack);
  }

  protected override render({ tpl, times }: Pack): void {
    if (!tpl) return;
    const { things, left, button } = this.controls;
    const rest = Math.max(0, tpl.limitCnt - times);
    things.array = ItemTool.splitAsItems(tpl.rwd);
    left.html =
      RTTool.cStr("剩余", "#87655e") + RTTool.cStr(rest, rest ? "#3b9063" : "#bc3131") + RTTool.cStr("次", "#87655e");
    button.disabled = !rest;
    button.label = rest ? priceOf(tpl.id) : this.soldOut;
  }

  private buyPack(): void {
    const pack = this.dataSource?.tpl;
    if (pack) EconomySrv.rechargeGoods(pack.id);
  }
}
