import { constants } from "#client/gamePlay/rules/constants";
import { type Player, record } from "#server/feature";

/** How often a player has left guilds by his own wish, and when he did so last. */
export const leavings = record("guildLeavings", () => ({ count: 0, last: 0 }));

/** When his last leaving is forgiven. */
export const waitUntil = (player: Player): number =>
  leavings.of(player).last + player.world.tables.constant(constants.GUILD_WAIT);
