/** The merchants who offer goods in this way. */
export class MythShopType {
  static readonly FOOD_RIFT = 1;
  static readonly MYTH_SHOP = 2;
}
