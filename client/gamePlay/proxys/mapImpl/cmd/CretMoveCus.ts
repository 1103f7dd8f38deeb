import type { ICmdCustomizer } from "#client/game/acg/netconnection/business/ICmdCustomizer";
import type { GridLocation } from "../../logicImpl/materias/SimpleCret";

/** The server's answer to a step, or another creature's step. */
export interface CretMove {
  dwTmpId: number;
  /** Above 0 when the step was refused, below 0 when only the clocks differ. */
  moveerrorcode: number;
  location: GridLocation;
  /** Where the creature faces, and the server's run time as a list of bytes, when the server tells them. */
  dir?: number;
  i64SrvTime?: string;
}

interface CretMoveRet {
  dwTmpId: number;
  moveerrorcode: number;
  ncurx: number;
  ncury: number;
  dir?: number;
  i64SrvTime?: string;
}

export class CretMoveCus implements ICmdCustomizer {
  customizeBody({ ncurx, ncury, ...rest }: CretMoveRet): CretMove {
    return { ...rest, location: { wCurX: ncurx, wCurY: ncury } };
  }
}
