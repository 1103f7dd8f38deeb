import { functions } from "#client/gamePlay/rules/functions";
import { EmClanRet } from "#messages/codes";
import { answeredAs, feature, type Player, refuse } from "#server/feature";
import { isOpen } from "../functions";
import { scoreOf } from "../heroes/formations";
import {
  addApplication,
  applicationsTo,
  guildsAskedBy,
  removeApplication,
  tellApplicants,
  tellMark,
  tellOfficers,
  turnDown,
} from "./applicants";
import { Guild, isOfficer, memberOf } from "./Guild";
import { checkWait, join } from "./membership";

const codes = EmClanRet;

/** So many guilds can a player ask at a time, and so many players a guild can have waiting. */
const mostAsked = 5;
const mostWaiting = 100;

/** What keeps a player from applying to a guild; nothing when he may. */
export function findObstacle(player: Player, guild: Guild): number | undefined {
  const { level4join, power4join, needsApproval } = guild.state;
  const asked = guildsAskedBy(player);
  if (asked.includes(guild.id)) return codes.EC_REPEAT_APPLY;
  if (!isOpen(player, functions.CLAN) || player.level < level4join) return codes.EC_LEVEL_LIMIT;
  if (scoreOf(player) < power4join) return codes.EC_COMBAT;
  if (guild.isFull) return codes.EC_MEMBER_FULL;
  const isWaitingForMany = asked.length >= mostAsked || applicationsTo(guild).length >= mostWaiting;
  return needsApproval && isWaitingForMany ? codes.EC_APPLY_FULL : undefined;
}

/** Applies to a guild; where nobody has to approve he is in at once, and no result tells it. */
export function apply(player: Player, guild: Guild): number | undefined {
  if (!guild.state.needsApproval) return void join(player, guild);
  addApplication(player, guild);
  tellMark(player, guild);
  tellOfficers(guild);
  player.did("guildAsked", 1, { guild });
  return codes.EC_APPLY_ISSUED_SUCC;
}

/** Takes an applicant in; gives why not. */
export function accept(applicant: Player | undefined, guild: Guild): number | undefined {
  if (applicant && memberOf(applicant)) return codes.EC_ADD_OTHER;
  if (!applicant || !guildsAskedBy(applicant).includes(guild.id)) return codes.EC_APPLY_EXPRI;
  if (guild.isFull) return codes.EC_CANT_ADD_FULL;
  join(applicant, guild);
}

/** The guild of a player who may decide about applicants. */
function ledBy(player: Player): Guild {
  if (!isOfficer(player)) refuse(codes.EC_ADD_MEMBER_POWER);
  return Guild.of(player)!;
}

/** Players ask guilds to take them in. */
export const applications = feature({
  "6.6": answeredAs("6.1", (player, { clanID }) => {
    if (memberOf(player)) refuse(codes.EC_IS_MEMBER);
    checkWait(player, false);
    const guild = Guild.find(player.world, clanID) ?? refuse(codes.EC_INVALID_CLAN);
    const obstacle = findObstacle(player, guild);
    return obstacle ?? apply(player, guild);
  }),
  "6.30": answeredAs("6.1", (player, { clanID }) => {
    const guild = Guild.find(player.world, clanID);
    if (!guild || !removeApplication(player, guild)) refuse(codes.EC_NO_APPLY);
    tellMark(player, guild);
    return codes.EC_CANCEL_APPLY_SUCC;
  }),

  "6.7"(player) {
    if (isOfficer(player)) tellApplicants(player, Guild.of(player)!);
    else player.send("6.8", {});
  },
  "6.9": answeredAs("6.1", (player, { onlyid }) => accept(player.world.player(onlyid), ledBy(player))),
  "6.34": answeredAs("6.1", (player, { onlyid }) => {
    const guild = ledBy(player);
    const applicant = player.world.player(onlyid);
    if (!applicant || !guildsAskedBy(applicant).includes(guild.id)) refuse(codes.EC_APPLY_EXPRI);
    turnDown(applicant, guild);
  }),
});
