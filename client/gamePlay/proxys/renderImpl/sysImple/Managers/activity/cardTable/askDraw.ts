import { SysRef } from "#sys/SysRef";
import { OneRequest } from "../../Others/OneRequest";
import { OthersCmd } from "../../Others/OthersCmd";

const REQ_DRAW = "3.62";
/** What the player has drawn. */
const MSG_DRAWS = "3.64";

let request: OneRequest | undefined;

/** Draws once or ten times. Quick fingers pay only once. */
export function askDraw(what: netData.Request<"3.62">): void {
  request ??= new OneRequest(OthersCmd.TIP_OPER_RET, MSG_DRAWS);
  request.send(() => SysRef.sendRpcNotice(REQ_DRAW, what));
}
