/** What the skins of relics tell the server and hear from it. */
export class RelicFashionCmd {
  static readonly REQ_ACTIVE = "3.124";
  static readonly REQ_USE = "3.125";
  static readonly UPDATE_INFO = "3.126";
  static readonly RET_OPER = "3.126";
}
