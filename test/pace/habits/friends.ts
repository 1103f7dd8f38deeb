import { friendsOf } from "#server/features/social/friendships";
import type { Gamer } from "../Gamer";

const DUEL = 23;

/** Gets to know others, exchanges gifts with them, and fights the first who is there once a day. */
export function friends(me: Gamer): void {
  const { player, world } = me;
  me.ask("10.28", {}, 4);
  me.ask("10.30", { name: "" });
  const sznames = friendsOf(player).map(id => world.player(id)!.role.name);
  if (!sznames.length) return;
  me.ask("10.4", { sznames });
  me.ask("10.5", { sznames });
  if (!me.isFirstToday("duel")) return;
  me.ask("29.21", { taronlyid: friendsOf(player)[0] }, 8);
  me.ask("7.12", { fighttype: DUEL, Giveup: 0 });
}
