/** The messages of shops with a merchant; a refused purchase is answered under the id of the goods. */
export class MythShopCmd {
  static readonly REQ_MYTH_GOODS = "4.38";
  static readonly INFO_MYTH_GOODS = "4.38";
  static readonly REQ_BUY_GOODS = "4.39";
  static readonly REQ_CHANGE_GOODS = "4.40";
}
