import { SysRef } from "#sys/SysRef";
import type { ItemInfo } from "../../item/ItemInfo";
import { FairyCmd } from "../cmd/FairyCmd";
import { ownIdOf, wearerOf } from "../equip/wearer";

/** Asks for a level more or for all back, as `pbXQQuery` numbers it. */
export const askFor = (querytype: number, artifact: ItemInfo): void =>
  SysRef.sendRpcNotice(FairyCmd.REQ_OPER, {
    querytype,
    cardonlyid: wearerOf(artifact) ?? 0,
    itemonlyid: ownIdOf(artifact),
  });
