import { SysRef } from "#sys/SysRef";
import { FRiftCmd } from "./FRiftCmd";

/** Takes what waits in the area of a guard, by its place; the rest is what the player has chosen there. */
export function takeEvent(monsterId: number, nIndex: number, parm1 = 0, parm2 = 0): void {
  SysRef.sendRpcNotice(FRiftCmd.REQ_MYTH_EVENT, { monsterId, nIndex, parm1, parm2 });
}
