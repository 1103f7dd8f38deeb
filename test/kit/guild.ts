/*
 * Builds guilds for tests by putting levels straight into wallets and then sending the requests
 * 6.2 and 6.6 as the players would. The founder is the server's own player, and those who join
 * find the guild through him, so founding comes first.
 */
import { WealthType } from "#server/feature";
import { applications } from "#server/features/guild/applications";
import { founding } from "#server/features/guild/founding";
import { Guild } from "#server/features/guild/Guild";
import { membership } from "#server/features/guild/membership";
import { role } from "#server/features/role";
import { chat } from "#server/features/social/chat";
import { vip } from "#server/features/vip";
import { heroFeatures } from "./heroes";
import { ask } from "./screens";
import type { joinWorld, Neighbour } from "./world";

/** What a guild needs: `joinWorld(...guildFeatures, guildSkills)`. */
export const guildFeatures = [role, ...heroFeatures, vip, chat, applications, founding, membership];

/** The player founds a guild that takes anybody. */
export function foundGuild(server: ReturnType<typeof joinWorld>, level = 20): Guild {
  // Sets both values outright, whatever the wallet held before, and ahead of the request that
  // follows.
  server.change(({ wallet }) => {
    wallet.set(WealthType.LEVEL, level);
    wallet.set(WealthType.YB, 200);
  });
  ask("6.2", { szClanName: "长风阁", szNotice: "来吧", levLimit: 1 });
  // The `!` checks nothing at run time, so a missing guild wouldn't be noticed on this line.
  return Guild.of(server.player)!;
}

/** Somebody joins it. */
export function joinGuild(server: ReturnType<typeof joinWorld>, name: string, level = 20): Neighbour {
  const other = server.join(name);
  server.world.change(() => other.player.wallet.set(WealthType.LEVEL, level));
  // Reading `id` throws here if the server's player has no guild yet.
  other.ask("6.6", { clanID: Guild.of(server.player)!.id });
  other.hear();
  return other;
}
