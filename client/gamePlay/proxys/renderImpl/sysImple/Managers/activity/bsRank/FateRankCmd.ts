/** What players have spent in each of the races. */
export class FateRankCmd {
  static readonly RET_SYNC_ZB = "2.87";
  static readonly RET_SYNC_GODSTONE = "2.96";
  static readonly RET_SYNC_WISH = "2.103";
  static readonly RET_SYNC_YB = "2.110";
  static readonly RET_SYNC_MOJIN = "2.131";
  static readonly RET_SYNC_QIANKUN = "2.133";
}
