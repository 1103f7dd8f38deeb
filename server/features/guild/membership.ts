/*
 * Moves players into guilds, between ranks and out again, and keeps their clients informed.
 * Whoever gets a guild passes through settleIn, and whoever loses one through part; both change
 * what others see of him, announce a deed that other features hear, and have his heroes reckoned
 * anew. Ranks and contributions stand in the members table, while leavings and today's
 * contribution are records of the player. Handlers make their checks first and write afterwards.
 */
import { inSeconds } from "#client/game/resource/format/times";
import { constants } from "#client/gamePlay/rules/constants";
import { EmClanRet, stCertClanRet } from "#messages/codes";
import { answeredAs, dailyRecord, feature, type Player, refuse, seconds } from "#server/feature";
import { outdate } from "#server/world/snapshot";
import { isHelping } from "../escort/carts";
import { scoreOf } from "../heroes/formations";
import { tellRole } from "../role";
import { looksOf } from "../settings";
import { tellGuildLines } from "../social/chat";
import { activityOf, activityOfWeek } from "./activity";
import { applicationsTo, removeApplications, tellApplicants, turnDown } from "./applicants";
import { Guild, GuildRank, isOfficer, type Member, memberOf } from "./Guild";
import { leavings, waitUntil } from "./leavings";

const {
  EC_CREATE_WAIT,
  EC_NOT_CLAN_MEMBER,
  EC_TAR_NOT_CLAN_MEMBER,
  EC_CANT_KICK_OUT_POWER,
  EC_CANT_KICK_OUT_SELF,
  EC_CANT_CHANGE_PWOER,
  EC_CANT_CHANGE_PWOER_SELF,
  EC_CANT_CHANGE_PWOER_IS,
  EC_CANT_CHANGE_PWOER_FULL,
  EC_CHANGE_POWER_SUCC,
  EC_DISPOSE_POWER,
} = EmClanRet;

/** The contribution that he has won today. */
const contributedToday = dailyRecord("contributedToday", () => ({ sum: 0 }));

// ---- what a member is told

const tellMembership = (player: Player, { guild, rank, contribution, joined, role }: Member): void =>
  player.send("6.36", {
    member: {
      dwClanId: guild,
      btClanPower: rank,
      TotalContribution: contribution,
      lastLoginTime: player.role.seen,
      AddinTime: joined,
      dwonlyid: role,
    },
  });

const tellGuild = (player: Player, guild: Guild): void => player.send("6.29", showGuild(guild));

/**
 * The first of the players is shown as the master, so this counts on the leader heading that list.
 * The total score is summed over all members each time it is called.
 */
function showGuild(guild: Guild): netData.Body<netData.stCertSendClanMsgRet> {
  const { id, state, players } = guild;
  return {
    Clandb: {
      dwID: id,
      szName: state.name,
      dwLevel: state.level,
      szNotice: state.notice,
      i64CurrentExp: state.funds,
      szCreatTime: state.founded,
      AutoAgreeType: Number(state.needsApproval),
      nLevLimit: state.level4join,
      nScoreValLimit: state.power4join,
    },
    nNowMember: players.length,
    nMaxMember: guild.room,
    nSMnum: guild.viceLeaders,
    masterName: players[0].role.name,
    totalScoreVal: players.reduce((sum, player) => sum + scoreOf(player), 0),
    totalGuildtaskVal: activityOfWeek(guild),
  };
}

/** Tells a player of his guild, if he has one: first his rank, with which the client reads the rest. */
function tellAll(player: Player): Guild | undefined {
  // Sends nothing to a player without a guild and gives undefined, from which enter knows that it
  // has to tell him so.
  const guild = Guild.of(player);
  if (!guild) return undefined;
  tellMembership(player, memberOf(player)!);
  tellGuild(player, guild);
  return guild;
}

// ---- coming and going

/** Refuses a player who has left guilds and has to wait until he can join one or, already after the first time, found one. */
export function checkWait(player: Player, founds: boolean): void {
  // After one leaving he can't found a guild until the wait is over but may still join one; from
  // the second on he can do neither. What is left is rounded up to hours: 5,000 seconds are told
  // as 2.
  const { count } = leavings.of(player);
  const left = waitUntil(player) - seconds();
  if (left > 0 && (founds || count > 1)) refuse({ code: EC_CREATE_WAIT, parm1: Math.ceil(left / inSeconds.hour) });
}

/** Brings a player into a guild. */
export function join(player: Player, guild: Guild): void {
  // The membership has to exist before settleIn, which reads the guild back from the player.
  guild.add(player, GuildRank.MEMBER);
  guild.report("加入了家族", player);
  settleIn(player);
}

/** A player has a guild now. */
export function settleIn(player: Player): void {
  // Withdraws all his applications, the one just accepted included, and the officers of those
  // guilds are told.
  removeApplications(player);
  tellRole(player);
  // The shared guild lists hold member counts and power, which have just changed.
  outdate(player);
  // Never undefined here: join and founding both make him a member first.
  const guild = tellAll(player)!;
  tellGuildLines(player, guild);
  // Donations listen for this and then tell him how much he has given today.
  player.did("guildJoined", 1, { guild });
  // what its members have makes them stronger
  player.heroes.changeAll();
}

/**
 * The way out for those who leave, are expelled or see their guild dissolved. The guild is handed
 * in because the player no longer leads to it once his row is deleted. Leavings aren't counted
 * here, so only who goes by his own wish has to wait.
 */
function part(player: Player, guild: Guild): void {
  player.world.database.prepare("DELETE FROM members WHERE role = ?").run(player.id);
  player.send("6.1", { btType: stCertClanRet._CLAN_QUIT_CLAN });
  tellRole(player);
  outdate(player);
  player.did("guildLeft", 1, { guild });
  player.heroes.changeAll();
}

/**
 * Expects a member and makes no checks of its own; they belong to the caller. Who becomes an
 * officer gets the list of applicants at once, since he may decide about them from now on.
 */
function setRank(player: Player, rank: number): void {
  player.world.database.prepare("UPDATE members SET rank = ? WHERE role = ?").run(rank, player.id);
  tellMembership(player, memberOf(player)!);
  if (rank > GuildRank.MEMBER) tellApplicants(player, Guild.of(player)!);
}

/** The player's own place and that of another member of his guild. */
function findBoth(player: Player, other: number): { guild: Guild; own: Member; its: Member; target: Player } {
  const guild = Guild.of(player) ?? refuse(EC_NOT_CLAN_MEMBER);
  const target = player.world.player(other);
  const its = target && memberOf(target);
  // One comparison covers three cases: a player who doesn't exist, one without a guild, and one in
  // another guild.
  if (its?.guild !== guild.id) refuse(EC_TAR_NOT_CLAN_MEMBER);
  return { guild, own: memberOf(player)!, its: its!, target: target! };
}

// ---- the members

function showMember(
  { world }: Player,
  { role: id, rank, contribution }: Member,
): netData.Body<netData.simpleClanMember> {
  // The player who asks only lends his world; all that is shown belongs to the member. conValue is
  // what he won today, conValTotal what his membership has gathered.
  const member = world.player(id)!;
  const { headId, headframeid } = looksOf(member);
  return {
    onlyId: id,
    cretName: member.role.name,
    power: rank,
    conValue: contributedToday.of(member).sum,
    conValTotal: contribution,
    headId,
    headframeId: headframeid,
    online: member.connection !== undefined,
    offline: member.role.seen,
    cretlevel: member.level,
    actLev: activityOf(member),
    inescortassit: isHelping(world, id),
    fightscore: scoreOf(member),
  };
}

/** Players belong to a guild, in which each has a rank. */
export const membership = feature({
  // with their guild heroes are stronger, and chat lines of it are taken only then
  order: 4,
  // Everybody hears how he stands, even without a guild, and officers also get the applicants who
  // came while they were away.
  enter(player) {
    const guild = tellAll(player);
    // who comes back after a lost connection may have lost his guild meanwhile
    if (!guild) player.send("6.1", {});
    else if (isOfficer(player)) tellApplicants(player, guild);
  },
  shows(player) {
    const member = memberOf(player);
    return member ? { simpleinfo: { clanname: Guild.of(player)!.state.name, clanpower: member.rank } } : {};
  },
  hears(player, { name, count }) {
    // What a player wins without a guild goes into neither sum.
    if (name !== "contributed" || !memberOf(player)) return;
    // Today's sum and the total of the membership are kept apart, so both have to grow here.
    contributedToday.of(player).sum += count;
    player.world.database
      .prepare("UPDATE members SET contribution = contribution + ? WHERE role = ?")
      .run(count, player.id);
  },

  "6.28": player => void tellAll(player),

  "6.26": answeredAs("6.1", (player: Player) => {
    const guild = Guild.of(player) ?? refuse(EC_NOT_CLAN_MEMBER);
    player.send("6.27", {
      msg: guild.members.map(member => showMember(player, member)),
      secondMasterNum: guild.viceLeaders,
      apply: applicationsTo(guild).length,
      dailyRecruit: guild.adverts,
      msgOutClanNum: leavings.of(player).count,
    });
  }),

  "6.54"(player) {
    // Without a guild the list is empty. An entry whose player can't be found is still sent, just
    // without name, level and sex.
    const entries = Guild.of(player)?.news ?? [];
    const msg = entries.map(({ time, text: szMSG, role }) => {
      const who = player.world.player(role);
      return { time, szMSG, name: who?.role.name, nLevel: who?.level, sex: who?.role.sex };
    });
    player.send("6.50", { msg });
  },

  "6.16": answeredAs("6.1", (player: Player, { onlyId, btClanPower }: netData.stCertClanChangePower) => {
    // All refusals come before the first setRank, so a refused request leaves both ranks as they
    // were.
    const { guild, own, its, target } = findBoth(player, onlyId);
    // Leader is the highest rank that can be given; a greater number is refused like a request
    // from somebody who doesn't lead.
    if (own.rank !== GuildRank.LEADER || btClanPower > GuildRank.LEADER) refuse(EC_CANT_CHANGE_PWOER);
    if (target === player) refuse(EC_CANT_CHANGE_PWOER_SELF);
    if (its.rank === btClanPower) refuse(EC_CANT_CHANGE_PWOER_IS);
    const most = player.world.tables.constant(constants.VICE_LEADERS);
    // The limit matters only for a new vice leader; making a member or handing over the lead
    // passes it by.
    if (btClanPower === GuildRank.VICE_LEADER && guild.viceLeaders >= most) refuse(EC_CANT_CHANGE_PWOER_FULL);
    // there is one leader: who makes another one becomes a member
    if (btClanPower === GuildRank.LEADER) setRank(player, GuildRank.MEMBER);
    // Runs after the old leader has stepped down, so there are never two of them.
    setRank(target, btClanPower);
    return EC_CHANGE_POWER_SUCC;
  }),

  "6.18": answeredAs("6.1", (player: Player, { onlyId }: netData.stCertClanDelMember) => {
    const { guild, own, its, target } = findBoth(player, onlyId);
    if (target === player) refuse(EC_CANT_KICK_OUT_SELF);
    // Equal ranks don't suffice: a vice leader can expel a member, but not another vice leader.
    if (own.rank <= its.rank) refuse(EC_CANT_KICK_OUT_POWER);
    part(target, guild);
    guild.report("离开了家族", target);
  }),

  "6.19": answeredAs("6.1", (player: Player) => {
    const guild = Guild.of(player) ?? refuse(EC_NOT_CLAN_MEMBER);
    // a guild is never without a leader: he makes another one before, or dissolves it
    if (guild.leader === player) refuse(EC_CANT_KICK_OUT_SELF);
    // The record is changed in place. Each leaving starts the wait afresh, and the second one also
    // closes joining, see checkWait.
    const own = leavings.of(player);
    own.count++;
    own.last = seconds();
    part(player, guild);
    guild.report("离开了家族", player);
  }),

  "6.53": answeredAs("6.1", (player: Player) => {
    const guild = Guild.of(player) ?? refuse(EC_NOT_CLAN_MEMBER);
    if (guild.leader !== player) refuse(EC_DISPOSE_POWER);
    // Applicants go first, while the guild still has officers to tell. Applications left behind
    // would also break removeApplications, which expects to find each guild that a player has
    // asked.
    for (const { role } of applicationsTo(guild)) turnDown(player.world.player(role)!, guild);
    // The leader is among them. Nobody's leavings grow by this, so all of them can look for
    // another guild without a new wait.
    for (const member of guild.players) part(member, guild);
  }),
});
