// The line-ups of a player: how many places each has, and which belong together as the teams of one.

/** The places of a line-up, 0 to 5. */
export const PLACES = 6;

/** Three line-ups that are set together; `type` is their number in the request. */
export interface TeamGroup {
  readonly type: number;
  readonly fmts: readonly number[];
}

export const teamGroups: readonly TeamGroup[] = [
  { type: 0, fmts: [4, 5, 6] },
  { type: 1, fmts: [7, 8, 9] },
];

/** The group that a line-up type belongs to. */
export const groupOf = (type: number): TeamGroup | undefined => teamGroups.find(({ fmts }) => fmts.includes(type));
