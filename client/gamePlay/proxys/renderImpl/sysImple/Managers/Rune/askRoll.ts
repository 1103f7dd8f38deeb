import { SysRef } from "#sys/SysRef";
import { found } from "../found";
import { RuneCmd } from "./RuneCmd";
import type { StoneItem } from "./stone";

/** Asks for a roll of a stone, or keeps the last one; `optype` is one of `OperateType`. */
export function askRoll(
  { onlyid: amuletonlyid }: StoneItem,
  optype: number,
  usesuperitem = false,
  customAttrIndex: number[] = [],
): void {
  const inbag = SysRef.runeManager.exitBag(amuletonlyid);
  const cardonlyid = inbag ? 0 : (found("CardPanel")?.getMe().currID ?? 0);
  SysRef.sendRpcNotice(RuneCmd.REQ_CHANGE, {
    optype,
    inbag,
    cardonlyid,
    amuletonlyid,
    usesuperitem,
    customAttrIndex,
  });
}
