/** Addresses of purchases outside of the game; no build has any. */
export class EconomySrvDefine {
  static readonly PREPAY_BASE_URL = "";
  static readonly PREPAY_GET_CARD_URL = "";
}
