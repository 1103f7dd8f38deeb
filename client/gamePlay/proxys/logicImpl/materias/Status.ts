import type { StatusRow } from "../rows";

/** A buff or debuff on a creature. */
export interface Status {
  dwStatusId: number;
  dwLevel: number;
  /** How the fight record brought it: 1 added, 4 with another stack count; both count as newly put on. */
  changetype?: number;
  /** How often it is stacked. */
  statusplies?: number;
  /** The beginning of the status in device milliseconds, and its length. */
  dwCreateTime?: number;
  dwRestTime?: number;
  /** Rounds left. */
  dwRestRound?: number;
  /** True for the newest one. */
  bNew?: boolean;
  templateInfo?: StatusRow;
}
