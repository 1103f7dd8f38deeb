import type { Skill } from "../materias/Skill";

/** Something that a creature is to do, and where. */
export class BehaveCmd {
  /** One of `BehaveType`. */
  type = 0;
  destMap = 0;
  destGridX = 0;
  destGridY = 0;
  /** A creature's temporary id or a template's id, as `destIdType` says. */
  destId = 0;
  destIdType = 0;
  skillId = 0;
  skill?: Skill;
  /** A walk there was asked for. */
  moveReqed = false;
  spotArriven = false;
  /** How near to its place a hunt begins to look for prey, in cells. */
  startBehaveDis = 0;
}
