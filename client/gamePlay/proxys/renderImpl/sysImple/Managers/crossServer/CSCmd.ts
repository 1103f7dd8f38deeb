/** The command ids of the hub across servers. */
export class CSCmd {
  static readonly REQ_REC = "31.38";
  static readonly RET_REC = "31.39";
}
