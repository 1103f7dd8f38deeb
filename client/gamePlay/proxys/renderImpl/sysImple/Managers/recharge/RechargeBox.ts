/*
 * Draws one ingot tier and starts its payment when pressed. The shop decides in `isFirst` whether
 * the bonus is still promised; the cell only shows it. A press hands the table row to EconomySrv
 * and leaves the tag alone, which changes when the shop sends new data.
 */
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { pulse } from "../Others/runtime/pulse";
import { EconomySrv } from "../Server/EconomySrv";

/** So many ingots for money; the first purchase brings more. */
export interface Tier {
  readonly tpl: RowIn<"mydb_recharge_tbl">;
  readonly isFirst: boolean;
}

/** An ingot tier of the shop: a press anywhere buys it. */
export class RechargeBox extends ListCell<Tier, { num: Label; price: Label; icon: Picture; tip: Container }> {
  protected override prepare(): void {
    this.on("click", this, this.buy);
  }

  protected override render({ tpl, isFirst }: Tier): void {
    const { num, price, icon, tip } = this.parts;
    num.text = `${tpl.yb}元宝`;
    price.text = tpl.name;
    icon.skin = getFullResUrl("uiAtlasClip", "vip", tpl.resID);
    // Visibility alone tells whether the bonus applies; its amount is filled in either way.
    tip.visible = isFirst;
    tip.getChildByName<Label>("bonus")!.text = `+${tpl.firstCharge}`;
  }

  private buy(): void {
    // The tier is read at the press, so a cell that was given other data buys what it shows now.
    EconomySrv.gotoPrepay(this.dataSource!.tpl);
    pulse(this, 0.9, 100, 100);
  }
}
