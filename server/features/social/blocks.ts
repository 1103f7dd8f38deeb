import { type Player, record } from "#server/feature";

/** Players of whom somebody wants to hear nothing, by their ids. */
export const blocked = record("blocked", () => ({ ids: [] as number[] }));

export const hasBlocked = (player: Player, id: number): boolean => blocked.seenOf(player).ids.includes(id);
