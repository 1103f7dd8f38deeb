/*
 * Answers what players ask and do in the guild war, and ties the war to the events of the server.
 * A query goes through a table from its kind to the view that sends the answer; a challenge goes
 * through fight, which checks everything before it hands over to challenge. Both the battlefield
 * and a challenge rely on findObstacle, so they agree on who can fight and differ only in the code
 * they send. The state itself lives elsewhere: matches and posts in match.ts, scores and merit in
 * league.ts, the calendar in season.ts.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import {
  emClanBattleRet as codes,
  stReturnQueryEnterBattle as doors,
  stGamesvrQueryUIFromCrosssvr as kinds,
  stQueryClanBattleBrief as reportKinds,
} from "#messages/codes";
import { answeredAs, feature, type Player, refuse, snapshot, type World } from "#server/feature";
import { isOpen } from "../functions";
import { Guild } from "../guild/Guild";
import { hasTeam, scoreOf as powerOf } from "../heroes/formations";
import { looksOf } from "../settings";
import { showPlayer } from "../social/profiles";
import { pickSlot, showBox, tellWaiting } from "./box";
import { salute, tellChampions } from "./champions";
import { challenge, spiritOf } from "./fights";
import { forget, heroesOfSeason, leaders, meritOf, nameOf, scoreOf } from "./league";
import { type Army, challenges, frontOf, hasJoinedToday, mostStars, type Post, powerAt, starsOf } from "./match";
import { tellReports } from "./reports";
import { isFighting, season, tellSeason } from "./season";

/** Why somebody can't fight now, as the battlefield's door and as a challenge tell it. */
const obstacles = {
  level: [doors.EET_CONDITION, codes.ECBR_CONDITION],
  match: [doors.EET_NOTOPEN, codes.ECBR_NOTIN],
  foe: [doors.EET_BYE, codes.ECBR_BYE],
  newcomer: [doors.EET_JOINTODAY, codes.ECBR_JOINTODAY],
  hours: [doors.EET_TIME, codes.ECBR_TIME],
} as const;

/**
 * Gives the first obstacle in a fixed order, as a key into obstacles. Each check relies on those
 * before it, and undefined means that today's match has a foe; tellField and fight count on that
 * when they use frontOf without a check of their own.
 */
function findObstacle(player: Player, guild: Guild): keyof typeof obstacles | undefined {
  // what is due comes first, such as the match of a new day
  const fights = isFighting(player.world);
  const front = frontOf(guild);
  if (!isOpen(player, functions.CLAN_BATTLE)) return "level";
  if (!front) return "match";
  if (!front.foe) return "foe";
  if (hasJoinedToday(player)) return "newcomer";
  // The hours come last, so somebody who could not fight anyway learns the lasting reason also at
  // night.
  return fights ? undefined : "hours";
}

/**
 * For requests that make no sense without a guild; refuse ends the request, so callers get a guild
 * or don't go on.
 */
const guildOf = (player: Player): Guild => Guild.of(player) ?? refuse(codes.ECBR_NOCLAN);

// ---- rankings

/** The league, with the guilds of other servers. */
const league = snapshot((world: World) => {
  // Guilds of this world are looked up by id. Ids below 0 are not in the map and fall through to
  // rival.
  const known = new Map(Guild.all(world).map(({ guild, power }) => [guild.id, { nLev: guild.state.level, power }]));
  const robots = world.tables.get("mydb_guildWar_tbl_utf8").rows;
  // The key of a robot's row holds the number of its guild in front of the last two digits: row
  // 1203 belongs to guild 12, whose contender id is -12. The level is read from the first row, so
  // each rival in the league needs at least one.
  const rival = (id: number) => {
    const posts = robots.filter(row => Math.floor(row.number("主键") / 100) === -id);
    const power = posts.reduce((sum, row) => sum + row.number("机器人战斗力"), 0);
    return { nLev: posts[0].number("公会等级"), power };
  };
  return leaders(world).map(({ role: id, value }) => {
    const { nLev, power } = known.get(id) ?? rival(id);
    return { nLev, szName: nameOf(world, id), scoreVal: power, dwVal: value };
  });
});

/**
 * The player's own entry is worked out at the time of asking, while the list comes from the league
 * snapshot. A guild with a score of 0 gets no entry of its own.
 */
function tellLeague(player: Player, guild: Guild): void {
  const { name, level } = guild.state;
  const dwVal = scoreOf(player.world, guild.id);
  const scoreVal = guild.players.reduce((sum, one) => sum + powerOf(one), 0);
  const myInfo = dwVal ? { nLev: level, szName: name, scoreVal, dwVal } : undefined;
  player.send("31.44", { onlyId: player.id, clanId: guild.id, myInfo, ranks: league(player) });
}

const showHero = (player: Player): netData.Body<netData.stCBPlayerRank> => ({
  szName: player.role.name,
  dwVal: meritOf(player),
  headId: looksOf(player).headId,
  scoreVal: powerOf(player),
  headframeid: looksOf(player).headframeid,
});

/**
 * The ranking of merit holds only players, since addMerit ranks them by themselves, so each role
 * is looked up as one.
 */
const heroes = snapshot((world: World) => heroesOfSeason(world).map(({ role }) => showHero(world.player(role)!)));

const tellHeroes = (player: Player, guild: Guild): void =>
  player.send("31.45", {
    onlyId: player.id,
    clanId: guild.id,
    myInfo: meritOf(player) ? showHero(player) : undefined,
    ranks: heroes(player),
  });

// ---- the battlefield

/** A position. Of robots the client knows the rest. */
function showPost(world: World, post: Post): netData.Body<netData.stClanBattleMemberInfo> {
  // Posts of robots have role 0, which belongs to no player, so a failed lookup is what tells a
  // robot from a member.
  const player = world.player(post.role);
  if (!player) return { robotId: post.robot, starVal: post.stars };
  return {
    headId: looksOf(player).headId,
    onlyId: player.id,
    scoreVal: powerAt(world, post),
    starVal: post.stars,
    szName: player.role.name,
  };
}

function tellField(player: Player, guild: Guild): void {
  const { world } = player;
  const obstacle = findObstacle(player, guild);
  // Whoever can't fight gets the reason alone, without armies or stars.
  if (obstacle) return player.send("31.46", { cantType: obstacles[obstacle][0] });
  // Both stand here because findObstacle has ruled out a missing match and a missing foe.
  const { own, foe } = frontOf(guild)!;
  const show = (army: Army) => army.posts.map(post => showPost(world, post));
  player.send("31.46", {
    onlyId: player.id,
    clanId: guild.id,
    myClanstarVal: starsOf(own),
    tarClanstarVal: starsOf(foe),
    myInfos: show(own),
    tarInfos: show(foe!),
    buffLev: spiritOf(guild),
  });
}

/**
 * Does not ask findObstacle, so posts can be looked at outside the hours and by newcomers too.
 */
function tellPost(player: Player, guild: Guild, position: number): void {
  const foe = frontOf(guild)?.foe;
  // Positions count from 1. Position 0 or one past the end finds no post and gets an empty answer
  // instead of a refusal.
  const post = foe?.posts[position - 1];
  if (!foe || !post) return player.send("31.49", {});
  const holder = player.world.player(post.role);
  player.send("31.49", {
    onlyId: player.id,
    clanId: guild.id,
    starVal: post.stars,
    battleVal: challenges.of(player).count,
    robotId: post.robot,
    info: holder && showPlayer(holder),
    tarPosVal: position,
    tarClanLev: foe.level,
  });
}

/**
 * All refusals come before challenge, so a refused attempt changes neither the stars nor the count
 * of tries.
 */
function fight(player: Player, position: number, stars: number): void {
  const guild = guildOf(player);
  const obstacle = findObstacle(player, guild);
  if (obstacle) refuse(obstacles[obstacle][1]);
  if (!hasTeam(player)) refuse(codes.ECBR_CONDITION);
  const foe = frontOf(guild)!.foe!;
  const post = foe.posts[position - 1] ?? refuse(codes.ECBR_TARGET);
  // who has lost all stars can still be pursued, for merit
  const isPossible = stars ? stars > 0 && post.stars + stars <= mostStars : post.stars >= mostStars;
  // With 2 stars gone from a post, asking for 1 makes 3 and is fine, asking for 2 would make 4.
  // Asking for 0 needs all 3 to be gone, and a negative number fails at stars > 0.
  if (!isPossible) refuse(codes.ECBR_STAR);
  const most = player.world.tables.constant(constants.GUILD_WAR_CHALLENGES);
  // Counted per player and day, so changing guilds brings no new tries.
  if (challenges.of(player).count >= most) refuse(codes.ECBR_TIMES);
  challenge(player, guild, foe, post, stars);
  // how many he has left stands there
  tellSeason(player);
}

// ---- requests

type Query = netData.stGamesvrQueryUIFromCrosssvr;

/**
 * Each view sends its own answer. They are all called with player, guild and query, and those that
 * need less ignore the rest. A kind that is missing here is refused by the handler of 31.42.
 */
const views: { readonly [kind: number]: (player: Player, guild: Guild, query: Query) => void } = {
  [kinds.CBQT_UI]: tellSeason,
  [kinds.CBQT_CLANRANK]: tellLeague,
  [kinds.CBQT_USERRANK]: tellHeroes,
  [kinds.CBQT_DATA]: tellField,
  [kinds.CBQT_TAR]: (player, guild, { tarPosVal }) => tellPost(player, guild, tarPosVal),
  // Champions are saluted by their place, whatever guild the player is in.
  [kinds.CBQT_WORSHIP]: (player, _, { tarPosVal }) => salute(player, tarPosVal),
  [kinds.CBQT_BOX]: showBox,
  [kinds.CBQT_RANKTOP]: tellChampions,
  // The record type goes back to the client unchanged, and only the personal one narrows the list
  // to fights in which the player attacked or was attacked.
  [kinds.CBQT_RECORD]: (player, guild, { recordType }) =>
    tellReports(player, guild, recordType, recordType === reportKinds.QT_PERSONAL),
};

/** Guilds of all servers fight each other, position by position, six days a week. */
export const guildWar = feature({
  enter: tellWaiting,
  newDay: season.advance,
  midnight: tellSeason,
  // A guild is dropped from the league only when it can't be found any more, since members also
  // leave guilds that go on. A score left behind would bring its id into the league list, where
  // rival finds no rows for it.
  hears(player, deed) {
    if (deed.name === "guildJoined") tellSeason(player);
    // its last member has left
    if (deed.name === "guildLeft" && !Guild.find(player.world, deed.guild.id)) forget(player.world, deed.guild.id);
  },

  "31.42": answeredAs("31.50", (player: Player, query: Query) => {
    // Guild.of is used here and not guildOf, because the code for a missing guild depends on what
    // was asked.
    const guild = Guild.of(player);
    // each client asks how the season goes when it comes, and has nothing to hear without a guild
    if (!guild) return query.eType === kinds.CBQT_UI ? codes.ECBR_NONE : codes.ECBR_NOCLAN;
    (views[query.eType] ?? refuse(codes.ECBR_TARGET))(player, guild, query);
  }),
  "31.51": answeredAs("31.50", (player: Player, { tarPosVal, battleType }: netData.stClanBattleBeginBattle) =>
    fight(player, tarPosVal, battleType),
  ),
  "6.69": answeredAs("31.50", (player: Player, { index }: netData.stGetClanBattleDropPrize) =>
    pickSlot(player, guildOf(player), index),
  ),
});
