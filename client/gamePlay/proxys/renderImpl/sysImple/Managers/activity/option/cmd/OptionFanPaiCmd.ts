/** Command ids of the cards with a prize of one's own. */
export class OptionFanPaiCmd {
  static readonly REQ_ZIXUANFANPAN_DATA = "28.120";
  static readonly RET_ZIXUANFANPAN_DATA = "28.120";
  static readonly RET_SYNC_ZIXUANFANPAN = "28.121";
}
