/** Command ids of the free choice of ten heroes. */
export class FreeSummonCmd {
  static readonly MSG_INFO = "3.132";
  static readonly REQ_SUMMON = "3.133";
  static readonly RET_SUMMON = "3.134";
  static readonly REQ_GET = "3.135";
  static readonly RET_GET = "3.136";
}
