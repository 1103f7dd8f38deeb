import { JOBS } from "#client/gamePlay/rules/guildSkills";
import { activityOf } from "#server/features/guild/activity";
import { Guild } from "#server/features/guild/Guild";
import type { Gamer } from "../Gamer";

const [GOLD, INGOTS] = [1, 2];

/** The player joins the strongest guild that takes anybody. There he donates, and learns what he can pay. */
export function guild(me: Gamer): void {
  if (Guild.of(me.player)) return live(me);
  const open = Guild.all(me.player.world).find(one => !one.guild.state.needsApproval && !one.guild.isFull);
  if (open) me.ask("6.6", { clanID: open.guild.id });
}

function live(me: Gamer): void {
  // ingots bring six times as much
  while (me.ask("6.42", { nType: INGOTS }) || me.ask("6.42", { nType: GOLD }));
  for (let level = 1; level <= activityOf(me.player); level++) me.ask("6.123", { index: level });
  while (JOBS.some(jobtype => me.ask("6.114", { jobtype })));
}
