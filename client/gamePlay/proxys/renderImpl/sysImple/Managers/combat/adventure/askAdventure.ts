import { SysRef } from "#sys/SysRef";
import { OneRequest } from "../../Others/OneRequest";
import { OthersCmd } from "../../Others/OthersCmd";
import { CombatCmd } from "../CombatCmd";

let request: OneRequest | undefined;

/**
 * Asks for something of the adventure; `opttype` is one of `CombatType`. Quick fingers ask only once: a second battle would
 * end the first, and a second claim be refused.
 */
export function askAdventure(what: netData.Request<"7.14">): void {
  request ??= new OneRequest(CombatCmd.RET_CHLG_OPER, CombatCmd.INFO_COMBAT, OthersCmd.TIP_OPER_RET);
  request.send(() => SysRef.sendRpcNotice(CombatCmd.REQ_CHLG_OPER, what));
}
