import { inSeconds } from "#client/game/resource/format/times";
import { constants } from "#client/gamePlay/rules/constants";
import { appointment, happens, seconds, type World } from "#server/feature";
import { Guild } from "../guild/Guild";
import { isUnplayed } from "../social/unplayed";
import { challenge, chooseTarget, raid } from "./fights";
import { type Army, challenges, frontOf, hasJoinedToday } from "./match";

/** How likely somebody fights in an hour, so that most have used their tries in the evening. */
const eagerness = 0.2;

/** Members whom nobody plays fight like players. */
function attack(guild: Guild, own: Army, foe: Army): void {
  const { world } = guild;
  const most = world.tables.constant(constants.GUILD_WAR_CHALLENGES);
  for (const player of guild.players) {
    const post = own.posts.find(({ role }) => role === player.id);
    const isReady = isUnplayed(player) && !hasJoinedToday(player) && challenges.of(player).count < most;
    const target = post && isReady && happens(eagerness) ? chooseTarget(world, post, foe) : undefined;
    if (target) challenge(player, guild, foe, target.post, target.stars);
  }
}

/** A guild of another server does the same. */
function defend(guild: Guild, own: Army, foe: Army): void {
  for (const attacker of foe.posts) {
    const target = attacker.robot && happens(eagerness) ? chooseTarget(guild.world, attacker, own) : undefined;
    if (target) raid(guild.world, attacker, guild, own, target.post, target.stars);
  }
}

const hour = appointment("guildWarHour", (world: World, { until }: { until: number }) => {
  if (seconds() >= until) return;
  letOthersFight(world, until);
  for (const { guild } of Guild.all(world)) {
    const front = frontOf(guild);
    if (!front?.foe) continue;
    attack(guild, front.own, front.foe);
    defend(guild, front.own, front.foe);
  }
});

/** Until the end of the fights all whom nobody plays have their share in them, hour by hour. */
export const letOthersFight = (world: World, until: number): void =>
  hour.set(world, seconds() + inSeconds.hour, { until });
