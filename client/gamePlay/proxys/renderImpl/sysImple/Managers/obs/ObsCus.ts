import type { ICmdCustomizer } from "#client/game/acg/netconnection/business/ICmdCustomizer";
import { DisInfoCus, type ShownPlayer } from "./DisInfoCus";

/** The answer to who another player is. */
export interface PlayerAnswer {
  /** 0, or 1 for nobody. */
  errorcode: number;
  displayInfo?: ShownPlayer;
  /** The player is on another server. */
  bOtherSvr: boolean;
}

/** Completes the record in the answer. */
export class ObsCus implements ICmdCustomizer {
  customizeBody({ errorcode, displayInfo, bOtherSvr }: netData.stQueryViewRankPlayerEquipInfoRet): PlayerAnswer {
    return {
      errorcode,
      displayInfo: displayInfo ? new DisInfoCus().customizeBody(displayInfo) : undefined,
      bOtherSvr,
    };
  }
}
