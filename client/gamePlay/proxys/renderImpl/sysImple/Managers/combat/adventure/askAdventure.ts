import { SysRef } from "#sys/SysRef";
import { CombatCmd } from "../CombatCmd";

/** Asks for something of the adventure; `opttype` is one of `CombatType`. */
export function askAdventure(what: netData.Request<"7.14">): void {
  SysRef.sendRpcNotice(CombatCmd.REQ_CHLG_OPER, what);
}
