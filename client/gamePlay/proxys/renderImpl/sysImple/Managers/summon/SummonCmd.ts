import { SysRef } from "#sys/SysRef";

/** Command ids of the draws. */
export class SummonCmd {
  static readonly REQ_SUM = "3.62";
  static readonly RET_SUM = "3.63";
  static readonly MSG_SUM = "3.64";
  static readonly INFO_AD = "3.176";
  static readonly REQ_GET_AD_RWD = "3.177";

  /** Draws: `counttype` says how many, 0 for one and 1 for ten. */
  static draw(what: netData.Request<"3.62">): void {
    SysRef.sendRpcNotice(SummonCmd.REQ_SUM, what);
  }
}
