import type { Player } from "#server/feature";

/** Whether a role belongs to the world itself: it has no account, so nobody can play it. */
export const isUnplayed = ({ role }: Player): boolean => role.account === "";
