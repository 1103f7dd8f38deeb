import type { Player } from "#server/feature";

/** Whether a role belongs to the world itself: it has no account, so nobody can play it. */
export const isUnplayed = ({ role }: Player): boolean => role.account === "";

/** Such a role has just been there: it has answered somebody. */
export const answered = (player: Player): void => {
  if (isUnplayed(player)) player.world.see(player);
};
