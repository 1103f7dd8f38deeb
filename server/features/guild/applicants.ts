import { type Player, seconds } from "#server/feature";
import { scoreOf } from "../heroes/formations";
import { looksOf } from "../settings";
import { Guild, GuildRank } from "./Guild";

interface Application {
  role: number;
  guild: number;
  time: number;
}

/** Whoever wants to join a guild, the first one first. */
export const applicationsTo = ({ world, id }: Guild): Application[] =>
  world.database.prepare<[number], Application>("SELECT * FROM applicants WHERE guild = ? ORDER BY time, role").all(id);

/** The guilds that a player wants to join. */
export const guildsAskedBy = ({ world, id }: Player): number[] =>
  world.database.prepare<[number], number>("SELECT guild FROM applicants WHERE role = ?").pluck().all(id);

export const addApplication = ({ world, id }: Player, guild: Guild): void =>
  void world.database
    .prepare("INSERT INTO applicants (role, guild, time) VALUES (?, ?, ?)")
    .run(id, guild.id, seconds());

/** Takes an application back or away; false when there was none. */
export function removeApplication(player: Player, guild: Guild): boolean {
  const { changes } = player.world.database
    .prepare("DELETE FROM applicants WHERE role = ? AND guild = ?")
    .run(player.id, guild.id);
  if (changes) guild.tell("6.37", { onlyId: player.id }, GuildRank.VICE_LEADER);
  return changes > 0;
}

/** A player with a guild wants no other. */
export function removeApplications(player: Player): void {
  for (const id of guildsAskedBy(player)) removeApplication(player, Guild.find(player.world, id)!);
}

/** Tells the client that the player has applied to a guild, or does so no longer: it turns its mark over each time. */
export const tellMark = (player: Player, { id }: Guild): void => player.send("6.35", { ClanId: id });

export function turnDown(applicant: Player, guild: Guild): void {
  if (removeApplication(applicant, guild)) tellMark(applicant, guild);
}

const showApplicants = (guild: Guild): netData.Body<netData.stInviteMsg>[] =>
  applicationsTo(guild).map(({ role, time }) => {
    const player = guild.world.player(role)!;
    return {
      onlyid: role,
      szInviteName: player.role.name,
      dwHour: time,
      scoreVal: scoreOf(player),
      headId: looksOf(player).headId,
      level: player.level,
    };
  });

/** Shows an officer who wants to join. */
export const tellApplicants = (player: Player, guild: Guild): void =>
  player.send("6.8", { msg: showApplicants(guild) });

/** The same for all officers, when somebody has applied. */
export const tellOfficers = (guild: Guild): void =>
  guild.tell("6.8", { msg: showApplicants(guild) }, GuildRank.VICE_LEADER);
