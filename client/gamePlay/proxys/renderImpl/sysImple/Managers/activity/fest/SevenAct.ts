import { huodongzi2UI } from "#ui/huodongzi2UI";
import type { TabPlace } from "../ActivityImpl";
import { GiftDaysPage } from "../GiftDaysPage";
import type { FestActManager } from "./FestActManager";

/** A gift for each day of the festival, and another one that is bought. */
export class SevenAct extends GiftDaysPage<huodongzi2UI> {
  constructor(...place: TabPlace) {
    super(huodongzi2UI, "huodongzi2", "huodong.json", false, place);
  }

  /** What is for sale calls too, of which the server knows nothing. */
  protected override showTip(on: boolean): void {
    (this.Master as FestActManager).updateSubActTipForce(this.MAIN_TYPE, this.SUB_TYPE, on);
  }
}
