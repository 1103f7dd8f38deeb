import type { Point } from "#engine/Container";
import type { Skill } from "../materias/Skill";

/** What the screens and the map ask a creature to do; which fields count depends on the type. */
export interface BehaveReq {
  dwType: number;
  /** The current map when it is left out. */
  dwMapId?: number;
  dwTargetTmpId?: number;
  dwBaseId?: number;
  dwDestIdType?: number;
  dwGridX?: number;
  dwGridY?: number;
  /** The cell, for walks by a click on the map and by hunting. */
  targetPos?: Point;
  skill?: Skill;
  /** Hunt along the whole way and not only near its end. */
  atkAlongPath?: boolean;
  spotArriven?: boolean;
  /** The player asked for it on the screen. */
  fromUI?: boolean;
}
