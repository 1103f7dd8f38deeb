import { functions } from "#client/gamePlay/rules/functions";
import { isOpen } from "#server/features/functions";
import { Guild } from "#server/features/guild/Guild";
import { chapterOf } from "#server/features/guildBoss/chain";
import { chooseTarget } from "#server/features/guildWar/fights";
import { frontOf } from "#server/features/guildWar/match";
import type { Gamer } from "../Gamer";

const FIRST_BOSS = 18_000;

/** The free attempts at the guild's boss, and what he dares in the guild war. */
export function guildFights(me: Gamer): void {
  const guild = Guild.of(me.player);
  if (!guild) return;
  if (isOpen(me.player, functions.CLAN_BOSS)) while (me.fight(FIRST_BOSS + chapterOf(guild), "6.46", { battle: true }));
  while (raid(me, guild));
  // the first slot of the last match's box that nobody has picked
  for (let index = 1; index <= guild.room && !me.ask("6.69", { index }); index++);
}

function raid(me: Gamer, guild: Guild): boolean {
  const { own, foe } = frontOf(guild) ?? {};
  const post = own?.posts.find(({ role }) => role === me.player.id);
  const target = post && foe && chooseTarget(me.world, post, foe);
  if (!target) return false;
  return me.ask("31.51", { tarPosVal: foe.posts.indexOf(target.post) + 1, battleType: target.stars });
}
