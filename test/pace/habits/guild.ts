import { Guild } from "#server/features/guild/Guild";
import type { Gamer } from "../Gamer";

/** He joins the strongest guild that takes anybody. */
export function guild(me: Gamer): void {
  if (Guild.of(me.player)) return;
  const open = Guild.all(me.player.world).find(one => !one.guild.state.needsApproval && !one.guild.isFull);
  if (open) me.ask("6.6", { clanID: open.guild.id });
}
