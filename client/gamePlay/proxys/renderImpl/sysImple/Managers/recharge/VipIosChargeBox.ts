/*
 * Draws one pack and asks the server to sell it on a click. Both go by recId, the key of the
 * pack's row in the recharge table.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { EconomySrv } from "../Server/EconomySrv";

/** A pack with its name and price. */
export class VipIosChargeBox extends ListCell<
  RowIn<"mydb_chongzhilibao_tbl">,
  { btn: ScaleButton; price: Label; num: Label }
> {
  protected override prepare(): void {
    // The row is read at the click, not when the handler is bound, so a cell that has got other
    // data since sells the pack it shows now.
    this.parts.btn.on("click", this, () => EconomySrv.rechargeGoods(this.dataSource!.recId));
  }

  protected override render({ giftName, recId }: RowIn<"mydb_chongzhilibao_tbl">): void {
    const goods = QueryTools.findTpl(recId, "mydb_recharge_tbl");
    if (!goods) return;
    this.parts.price.text = goods.name;
    this.parts.num.text = giftName;
  }
}
