import { hefuzi2UI } from "#ui/hefuzi2UI";
import type { TabPlace } from "../ActivityImpl";
import { GiftDaysPage } from "../GiftDaysPage";

/** A reward for each day, and another one that is bought. */
export class HefuSignInManager extends GiftDaysPage<hefuzi2UI> {
  constructor(...place: TabPlace) {
    super(hefuzi2UI, "hefuzi2", "huodong.json", false, place);
  }
}
