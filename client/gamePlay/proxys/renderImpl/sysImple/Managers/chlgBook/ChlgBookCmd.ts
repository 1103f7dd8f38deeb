/** Messages of the challenge book. */
export class ChlgBookCmd {
  static readonly MSG_INFO = "9.36";
  static readonly REQ_CHLG = "9.37";
  static readonly REQ_CHLG_REC = "9.38";
  static readonly RET_CHLG_REC = "9.38";
}
