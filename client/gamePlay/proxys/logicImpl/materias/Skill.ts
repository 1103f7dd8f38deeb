import type { SkillRow } from "../rows";

/** A skill that a creature has. */
export interface Skill {
  dwBaseId: number;
  dwLevel: number;
  /** The running cooldown: its start in device milliseconds, and its length. */
  lastCDTime?: number;
  dwRestCDTime?: number;
  prio?: number;
  /** Both hold the same row. */
  baseInfo?: SkillRow;
  templateInfo?: SkillRow;
}
