import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { type ClickableItem, IconGridNameCellL } from "../../Others/IconGridNameCellL";
import { partsOf } from "../../Others/ListCell";
import type { CostHtml } from "../../Others/runtime/CostHtml";

/** Something to offer, with what it costs and brings. */
export interface Offering extends ClickableItem {
  tplData: {
    coinType: number;
    cost: number;
    /** The progress that it adds. */
    prog: number;
    /** 0 for gold, 1 for ingots. */
    type: number;
    /** The player has bought it since the last refresh. */
    hasGet: boolean;
    /** The part of the full price that he pays. */
    discount: number;
  };
}

interface Parts {
  prog: Label;
  btnBuy: Button;
  /** The badge of a discount, and its number. */
  count: Container;
}

/** A good of the altar. */
export class WorshipCell extends IconGridNameCellL<Offering, Parts> {
  protected override prepare(): void {
    this.parts.btnBuy.on("click", this, this.buy);
  }

  private buy(): void {
    if (this.dataSource) SysRef.worShipManager.reqBuy(this.dataSource.tplData.type);
  }

  protected override render(offering: Offering): void {
    super.render(offering);
    const { coinType, cost, prog, hasGet, discount } = offering.tplData;
    const { prog: labProg, btnBuy, count } = this.parts;
    labProg.text = `进度+${prog}`;
    const { boxCost, gotted } = partsOf<{ boxCost: CostHtml; gotted: Container }>(btnBuy);
    boxCost.Icon.coinType = coinType;
    boxCost.setCost(-1, cost, undefined, undefined, false);
    boxCost.centerX = 0;
    boxCost.visible = !hasGet;
    gotted.visible = hasGet;
    btnBuy.disabled = hasGet;
    count.visible = discount < 1;
    partsOf<{ discount: Label }>(count).discount.text = Math.round(discount * 100) / 10;
  }
}
