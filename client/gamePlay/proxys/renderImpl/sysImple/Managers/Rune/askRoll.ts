import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { pbQueryReburnAmuletRet } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { found } from "../found";
import { RuneCmd } from "./RuneCmd";
import { readStone, type StoneItem } from "./stone";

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

/** Tells the player what has come of it, and gives the stone as it is now; nothing when he was refused. */
export function hearRoll({ thecode, target }: netData.pbQueryReburnAmuletRet): StoneItem | undefined {
  SendMsgTools.msgByOper(RuneCmd.RET_CHANGE, thecode);
  return thecode === pbQueryReburnAmuletRet.EC_SUCC && target ? readStone(target)?.data : undefined;
}
