import { SysRef } from "#sys/SysRef";

const REQ_DRAW = "3.62";

/** Draws once or ten times. */
export function askDraw(what: netData.Request<"3.62">): void {
  SysRef.sendRpcNotice(REQ_DRAW, what);
}
