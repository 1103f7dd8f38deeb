import type { ICmdCustomizer } from "#client/game/acg/netconnection/business/ICmdCustomizer";
import type { GridLocation } from "../../logicImpl/materias/SimpleCret";

/** The server's answer to a step, or another creature's step. */
export interface CretMove {
  dwTmpId: number;
  /** Below 0 when the step was refused. */
  moveerrorcode: number;
  location: GridLocation;
}

interface CretMoveRet {
  dwTmpId: number;
  moveerrorcode: number;
  ncurx: number;
  ncury: number;
}

export class CretMoveCus implements ICmdCustomizer {
  customizeBody({ dwTmpId, moveerrorcode, ncurx, ncury }: CretMoveRet): CretMove {
    return { dwTmpId, moveerrorcode, location: { wCurX: ncurx, wCurY: ncury } };
  }
}
