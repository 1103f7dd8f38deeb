/*
 * Brings teams of two together: it offers possible mates, finds them by name, carries invitations
 * and runs the requests that change a team. An invitation passes through invite into the season
 * data of the one who is asked, waits there, and is taken out by answer before agree joins the
 * two. Whoever gets a mate this way has his waiting invitations emptied. The refusals stand before
 * the first change, so a refused request leaves teams and invitations as they were.
 */
import { emTeamRaceRet, pbTeamRaceNewInvitations, pbTeamRaceQueryCmd } from "#messages/codes";
import { drawSeveral, type Player, pick, type Result, refuse, type World } from "#server/feature";
import { type Entrant, entryOf, isRobot, playerOf, robotOf } from "../contests/entrants";
import { hasBlocked } from "../social/blocks";
import { areFriends } from "../social/friendships";
import { isUnplayed } from "../social/unplayed";
import { entrantOf, showMember } from "./messages";
import { pointsOf, rankOf, seasonOf, standings, tierOf } from "./points";
import { clock, isAdmitted, tellPage } from "./season";
import { findTeam, handOver, join, mateOf, part } from "./teams";

const { ET_INVITE, ET_FRIEND, ET_AGREE, ET_REJECT, ET_REJECTALL, ET_QUIT, ET_APPOINT } = pbTeamRaceQueryCmd;
const codes = emTeamRaceRet;

/** So many are offered as mates at a time, and found by their names. */
const most = 8;
/** Mates may be so many tiers apart. */
const distance = 2;

type Request = netData.pbTeamRaceQueryCmd;

/**
 * Compares by the tier that the points reach, so two entrants whose points differ much can still
 * count as equal.
 */
const tierNumber = (world: World, entrant: Entrant): number => tierOf(world, pointsOf(world, entrant)).number("段位ID");

/**
 * Tiers 3 and 5 may form a team, 3 and 6 may not; the order of the two doesn't matter.
 */
const areNear = (world: World, one: Entrant, other: Entrant): boolean =>
  Math.abs(tierNumber(world, one) - tierNumber(world, other)) <= distance;

/** Whether somebody takes part and looks for a mate. Robots always do. */
function isFree(world: World, entrant: Entrant): boolean {
  // Mates aren't looked at here, because one robot may be in many teams. The check only rules out
  // numbers that belong to no robot.
  if (isRobot(entrant)) return robotOf(world, entrant) !== undefined;
  const player = world.player(entrant);
  if (!player || mateOf(world, entrant)) return false;
  // A role that nobody plays needs a place in this ranking, which the weakest don't get; a real
  // player needs admission, but no place yet.
  return isUnplayed(player) ? rankOf(world, entrant) > 0 : isAdmitted(player);
}

/** Others who are free and about as strong. */
const findNear = ({ world, id }: Player): Entrant[] =>
  standings(world).filter(one => one !== id && isFree(world, one) && areNear(world, one, id));

/**
 * A role weighs twice as much as a robot in the draw.
 */
const recommend = (player: Player): Entrant[] => drawSeveral(findNear(player), most, one => (isRobot(one) ? 1 : 2));

export function showHall(player: Player): void {
  const show = (entrant: Entrant) => showMember(player.world, entrant);
  const { invitations } = seasonOf(player);
  player.send("31.146", { recommends: recommend(player).map(show), invites: invitations.map(show) });
}

/** Lists some players for the hall. */
function list(player: Player, inv: number, entrants: readonly Entrant[]): void {
  // The client tells by inv which list it gets: recommendations, invitations, a friend's
  // invitation or results of a search.
  player.send("31.156", { inv, invites: entrants.map(entrant => showMember(player.world, entrant)) });
}

export const refresh = (player: Player): void => list(player, pbTeamRaceNewInvitations.ET_REC, recommend(player));

export const tellInvitations = (player: Player): void =>
  list(player, pbTeamRaceNewInvitations.ET_INV, seasonOf(player).invitations);

/** Looks for others by a part of their names. */
export function search(player: Player, name: string): void {
  const { world, id } = player;
  // An empty name has to be refused before the query, since instr finds an empty string in every
  // name. With pluck the rows come as plain ids.
  const roles = world.database
    .prepare<[string], number>("SELECT id FROM roles WHERE instr(name, ?)")
    .pluck()
    .all(name.trim() || refuse(codes.EC_NO_TAR));
  const robots = standings(world).filter(one => robotOf(world, one)?.name.includes(name.trim()));
  // Roles stand before robots, so robots only fill what is left of the eight. Tiers aren't
  // compared here; invite does that, and may still refuse somebody who was found.
  const found = [...roles, ...robots].filter(one => one !== id && isFree(world, one)).slice(0, most);
  if (!found.length) refuse(codes.EC_NO_TAR);
  list(player, pbTeamRaceNewInvitations.ET_SER, found);
}

/** Both hear of their team. */
function tellTeam(world: World, ...members: Entrant[]): void {
  for (const member of members) if (!isRobot(member)) world.player(member)!.atEnd(tellPage);
}

/** Players are asked; robots and roles that nobody plays accept at once. */
function invite(player: Player, target: Entrant, kind: number): Result {
  const { world, id } = player;
  if (mateOf(world, id)) refuse(codes.EC_HAD_TEAM);
  // Without an entry the number belongs to nobody, which a client can send at will.
  if (target === id || !entryOf(world, target)) refuse(codes.EC_NO_TAR);
  if (mateOf(world, target)) refuse(codes.EC_TAR_HAD_TEAM);
  const other = playerOf(world, target);
  // Whoever isn't free and whoever has blocked the player give the same code, so the answer
  // doesn't reveal a block.
  if (!isFree(world, target) || (other && hasBlocked(other, id))) refuse(codes.EC_CANT_INV);
  if (!areNear(world, id, target)) refuse(codes.EC_INDEX_LESS);
  // Nobody would answer for these, so the team is formed now. The player is named first and
  // thereby leads it.
  if (!other || isUnplayed(other)) {
    join(world, id, target);
    seasonOf(player).invitations = [];
    tellTeam(world, id);
  } else {
    const { invitations } = seasonOf(other);
    // One invitation for each inviter, so that answer removes it completely.
    if (invitations.includes(id)) refuse(codes.EC_HAD_INV);
    invitations.push(id);
    list(other, kind, invitations);
  }
  // Robots are negative inside the server, but messages carry their number without the sign.
  return { code: codes.EC_INV_SUCC, parm1: Math.abs(target) };
}

/** Takes an invitation back from those that wait. */
function answer(player: Player, inviter: Entrant): void {
  const own = seasonOf(player);
  if (!own.invitations.includes(inviter)) refuse(codes.EC_INV_VAILD);
  own.invitations = own.invitations.filter(one => one !== inviter);
}

function agree(player: Player, inviter: Entrant): Result {
  const { world, id } = player;
  if (mateOf(world, id)) refuse(codes.EC_HAD_TEAM);
  // The invitation is used up even if the inviter has found another mate meanwhile. That case
  // returns a code instead of refusing, so the shortened list still goes out.
  answer(player, inviter);
  const isValid = isFree(world, inviter);
  if (isValid) {
    join(world, inviter, id);
    // Both now have a mate, so what waited for either of them is void.
    for (const member of [player, world.player(inviter)!]) seasonOf(member).invitations = [];
    tellTeam(world, id, inviter);
  }
  tellInvitations(player);
  return isValid ? codes.EC_NONE : codes.EC_INV_VAILD;
}

function quit({ world, id }: Player): Result {
  const team = findTeam(world, id);
  // A player without a mate may still have a team of one, hence the length.
  if (!team || team.members.length < 2) return refuse(codes.EC_NO_MEMBER);
  part(world, team);
  tellTeam(world, ...team.members);
  return codes.EC_QUIT_SUCC;
}

function appoint({ world, id }: Player): Result {
  const team = findTeam(world, id);
  if (!team || team.members.length < 2) return refuse(codes.EC_NO_MEMBER);
  // The first member leads. After handing over, the same player is refused here.
  if (team.members[0] !== id) refuse(codes.EC_NOT_LEADER);
  handOver(world, team);
  tellTeam(world, ...team.members);
  return codes.EC_POWER_TURN_SUCC;
}

/** What changes a team or comes before that, by the kind of the request. */
export const changes: { readonly [eType: number]: (player: Player, request: Request) => Result } = {
  [ET_INVITE]: (player, { parm1, parm2 }) => invite(player, entrantOf(parm1, parm2), pbTeamRaceNewInvitations.ET_INV),
  // Friends are players, so the number is taken as it is, without a server.
  [ET_FRIEND](player, { parm1 }) {
    if (!areFriends(player, parm1)) refuse(codes.EC_FRIEND);
    return invite(player, parm1, pbTeamRaceNewInvitations.ET_FRIEND);
  },
  [ET_AGREE]: (player, { parm1, parm2 }) => agree(player, entrantOf(parm1, parm2)),
  [ET_REJECT](player, { parm1, parm2 }) {
    answer(player, entrantOf(parm1, parm2));
    tellInvitations(player);
    return codes.EC_NONE;
  },
  [ET_REJECTALL](player) {
    seasonOf(player).invitations = [];
    tellInvitations(player);
    return codes.EC_NONE;
  },
  [ET_QUIT]: quit,
  [ET_APPOINT]: appoint,
};

/** Once a season somebody invites a player who has no mate. */
export function welcome(player: Player): void {
  const { world, id } = player;
  const own = seasonOf(player);
  if (!clock.now(world) || own.isWelcomed || mateOf(world, id)) return;
  const hosts = findNear(player).filter(one => !isRobot(one) && isUnplayed(world.player(one)!));
  if (!hosts.length) return;
  // Set only once a host is found; a player for whom there was none gets another try at the next
  // call.
  own.isWelcomed = true;
  own.invitations.push(pick(hosts));
}
