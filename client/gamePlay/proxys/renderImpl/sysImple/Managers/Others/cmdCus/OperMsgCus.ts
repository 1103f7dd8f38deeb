import type { ICmdCustomizer } from "#client/game/acg/netconnection/business/ICmdCustomizer";
import type { OperResult } from "#client/game/acg/render/sysTools/utils/SendMsgTools";

declare module "#client/game/acg/render/sysTools/utils/SendMsgTools" {
  interface OperResult {
    nParam4?: number;
    nParam5?: number;
    /** Ids of the items that it used up, and of those with which something is wrong. */
    operItems?: number[];
    errItems?: number[];
    /** What the player gets. */
    items?: netData.stBaseItemInfo[];
  }
}

/** The generic result of a request. */
export interface OperRet extends OperResult {
  /** The request's command id, such as "4.18". */
  szCmdID: string;
  /** Most often 0 for success. */
  dwRet: number;
}

/** Gives the generic result the names that features know. */
export class OperMsgCus implements ICmdCustomizer {
  customizeBody(result: netData.stNoticeCode): OperRet {
    return {
      szCmdID: `${result.maincmd}.${result.subcmd}`,
      dwRet: result.code,
      szParam4: result.thestr,
      nParam1: result.parm1,
      nParam2: result.parm2,
      nParam3: result.parm3,
      nParam4: result.parm4,
      nParam5: result.parm5,
      operItems: result.deleteitems,
      errItems: result.erritems,
      items: result.items,
    };
  }
}
