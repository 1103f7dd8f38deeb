import type { FightRecord } from "./FightRecord";

/** Measures of all battles. */
export class CombatConst {
  /** Positions of a side. */
  static readonly TROOPS_NUM = 6;
  /** Milliseconds of a fighter's way to another and back. */
  static readonly MOVE_TIME = 160;
  /** Milliseconds between two numbers over one fighter. */
  static readonly FLY_NUM_FREQ = 200;

  /** Whether this temporary id is that of a beauty, who acts without standing on the field. */
  static isBeauty(record: FightRecord, tmpId: number): boolean {
    return record.beautys.some(({ itemid, itemcount }) => itemid !== 0 && itemcount === tmpId);
  }
}
