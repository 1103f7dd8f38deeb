/** The messages of VIP levels. */
export class VipCmd {
  static readonly MSG_RWD_INFO = "2.22";
  static readonly REQ_GET_RWD = "2.23";
}
