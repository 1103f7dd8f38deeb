import { SysRef } from "#sys/SysRef";
import type { CostEntry } from "../../card/costs/CostEntry";
import type { IStarUp } from "../../card/IStarUp";
import { CardStarBox } from "../../card/runtime/CardStarBox";

/** What a recipe of the shrine takes. A press always opens the picker, also when there is nobody to choose from. */
export class CardupcostGrid extends CardStarBox {
  protected override get owner(): IStarUp {
    return SysRef.cardupstarMan;
  }

  protected override choose(cost: CostEntry): void {
    this.openPicker(cost, cost.hero?.id);
  }
}
