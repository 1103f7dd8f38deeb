import { AfkShopManager } from "../newSer/afkAct/AfkShopManager";

/** Where the points are spent that the stars bring. */
export class AstrologyShop extends AfkShopManager {
  protected override readonly takesItems = true;
}
