/*
 * Answers the contest's messages and leads a player from his line-up to the match and its rewards.
 * Requests of 31.128 are told apart by nType in two tables, one open at any time and one only
 * while a season runs; three more messages save teams, skills and pages. A handler checks first
 * and breaks off through refuse, which carries the code of the answer. A match goes from
 * seekOpponent to fightNow, which runs on request or by appointment. What lasts is kept in the
 * player's standing, what counts for a day in todayOf.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { contestTask } from "#client/gamePlay/rules/kingsContest";
import { pbQueryDoZhuwangzhengbaCmd } from "#messages/codes";
import {
  answeredAs,
  appointment,
  feature,
  findPlace,
  type Player,
  RankKind,
  type Result,
  refuse,
  seconds,
  snapshot,
  type World,
} from "#server/feature";
import { offerCommand } from "../developers";
import { isOpen } from "../functions";
import { shareOf } from "../teamArena/points";
import { codes } from "./codes";
import { faceOf, hasFullTeams, hasSkills } from "./contestants";
import { setPages, setSkills, setTeams, tellPages, tellSkills } from "./lineUp";
import { findMatch as findOpponent, playMatch } from "./matches";
import { bestMatches, findMatch, type Logged, showFights, showMatch } from "./records";
import { clock, nextTurn, tellFreeHeroes, tellStanding, watch, welcome } from "./season";
import { challenges, ownTier, rankOf, standingOf, standings, todayOf } from "./standing";

const { ET_MAIN_UI, ET_FREE_BASEIDS, ET_RANK, ET_MATCH, ET_FIGHT, ET_DETAIL } = pbQueryDoZhuwangzhengbaCmd;
const { ET_TASK, ET_FIRST, ET_SKILLS, ET_BUY, ET_TOP, ET_DO, ET_DEFAULT } = pbQueryDoZhuwangzhengbaCmd;

/** All results go by this id. */
const RESULT = "31.129";
/**
 * Sent as rType with a list of matches, to tell the player's own from the best.
 */
const [OWN, BEST] = [0, 1];
/** So many places are listed. */
const listed = 100;

type Request = netData.pbQueryDoZhuwangzhengbaCmd;

// ---- the ranking

function showPlace(world: World, id: number, doTime = 0) {
  // Where no face is found the fields stay undefined, and the place is still shown.
  const { playVal, headId, headFrameId, szName } = faceOf(world, id) ?? {};
  return { playVal, headId, headFrameId, doTime, szName };
}

const places = snapshot(world =>
  standings(world)
    .slice(0, listed)
    .map(({ id, since }) => showPlace(world, id, since)),
);

function tellRanking(player: Player): void {
  const { world, id } = player;
  // Without a place this is undefined, and showPlace falls back to a doTime of 0. The own line is
  // sent even to those who stand below the 100 listed.
  const since = findPlace(player, RankKind.KINGS_CONTEST)?.since;
  player.send("31.138", {
    myInfo: showPlace(world, id, since),
    infos: places(player),
    Myper: shareOf(rankOf(world, id), standings(world).length),
  });
}

// ---- matches

const tellMatches = (player: Player, rType: number, matches: readonly Logged[]): void =>
  player.send("31.136", { logs: matches.map(showMatch), rType });

function tellFights(player: Player, { parm1: index, parm3: owner }: Request): void {
  const match = findMatch(player.world, owner, index) ?? refuse(codes.NO_REWARD);
  player.send("31.137", showFights(match));
}

/**
 * All checks come before the challenge is used, so a refusal costs nothing. A waiting opponent is
 * checked first, since a second search would replace him.
 */
function seekOpponent(player: Player): void {
  if (standingOf(player).match) refuse(codes.OPPONENT_WAITS);
  if (challenges.left(player) < 1) refuse(codes.NO_CHALLENGE);
  if (!hasFullTeams(player)) refuse(codes.EMPTY_PLACE);
  if (!hasSkills(player)) refuse(codes.WRONG_SKILL);
  // Paid when the opponent is sought, not when the fight begins.
  challenges.use(player);
  // The search gives the time 15 seconds from now, at which fightNow runs unless the player asks
  // for it earlier.
  begins.set(player, findOpponent(player), {});
}

/** Plays the match that waits. One that has begun by itself in the meantime has told everything. */
function fightNow(player: Player): void {
  // Read before the match, because its points can move the player to another tier, for which other
  // heroes may be free.
  const { rankId } = ownTier(player);
  playMatch(player);
  tellStanding(player);
  if (ownTier(player).rankId !== rankId) tellFreeHeroes(player);
}

const begins = appointment("kingsContestMatch", fightNow);

// ---- rewards

/** Tells the new state before the result, which names what was asked for. */
function done(player: Player, parm1: number): Result {
  tellStanding(player);
  return { code: codes.DONE, parm1 };
}

function claimTask(player: Player, { nType, parm1: index }: Request): Result {
  const today = todayOf.of(player);
  // Finding the row first also keeps unknown numbers away from the bits below: a shift counts
  // modulo 32, so 1 << 99 would be 8, the bit of task 3.
  const row = player.world.tables.get("mydb_zhuwangrenwu_tbl").find(index) ?? refuse(codes.NO_REWARD);
  const { taskType, taskCondition } = row.as(contestTask);
  if (today.claimed & (1 << index)) refuse(codes.CLAIMED);
  // A task with a type counts the day's wins, one without counts all matches of the day.
  if ((taskType ? today.wins : today.matches) < taskCondition) refuse(codes.NOT_REACHED);
  today.claimed |= 1 << index;
  player.reward(row.pairs("奖励"));
  return done(player, nType);
}

/** Once for each tier, in whatever season. */
function claimFirst(player: Player, { nType, parm1: tier }: Request): Result {
  const own = standingOf(player);
  const row = player.world.tables.get("mydb_zhuwang_tbl").find(tier) ?? refuse(codes.NO_REWARD);
  if (own.firsts & (1 << tier)) refuse(codes.CLAIMED);
  // The highest tier ever reached counts, so whoever has fallen back can still claim.
  if (own.top < tier) refuse(codes.NOT_REACHED);
  own.firsts |= 1 << tier;
  player.reward(row.pairs("首达奖励"));
  return done(player, nType);
}

function buyChallenge(player: Player, { nType }: Request): Result {
  // Challenges can be bought only while fewer are left than the tables' constant.
  if (challenges.left(player) >= player.world.tables.constant(constants.CONTEST_CHALLENGES)) refuse(codes.NOT_NEEDED);
  challenges.buy(player, { soldOut: () => refuse(codes.SOLD_OUT), tooDear: () => refuse(codes.NO_INGOTS) });
  return done(player, nType);
}

// ---- the feature

/** What can be looked at when no season runs, too. */
const answers: { readonly [nType: number]: (player: Player, request: Request) => Result | void } = {
  [ET_MAIN_UI](player) {
    watch(player.world);
    tellStanding(player);
    // another tier or another season may refuse some of them
    tellSkills(player);
  },
  [ET_FREE_BASEIDS]: tellFreeHeroes,
  [ET_RANK]: tellRanking,
  [ET_FIGHT]: player => tellMatches(player, OWN, standingOf(player).log),
  [ET_TOP]: player => tellMatches(player, BEST, bestMatches(player.world)),
  [ET_DETAIL]: tellFights,
  [ET_SKILLS]: tellSkills,
  [ET_DEFAULT]: tellPages,
};

/**
 * Kept apart from the answers above because membership here decides which check a request must
 * pass.
 */
const inSeason: typeof answers = {
  [ET_MATCH]: seekOpponent,
  [ET_DO]: fightNow,
  [ET_TASK]: claimTask,
  [ET_FIRST]: claimFirst,
  [ET_BUY]: buyChallenge,
};

/** Refuses those for whom the contest isn't open, and first of all plays what is due. */
function check(player: Player): void {
  clock.advance(player.world);
  if (!isOpen(player, functions.ZHUWANG)) refuse(codes.NO_FUNCTION);
}

function checkSeason(player: Player): void {
  // This has to come first: it advances the clock, so a season that has just ended is no longer
  // taken for a running one.
  check(player);
  if (!clock.now(player.world)) refuse(codes.NO_SEASON);
}

/** All fight with standard heroes, two weeks long, and climb from tier to tier. */
export const kingsContest = feature({
  newDay: clock.advance,
  enter: tellStanding,
  midnight: tellStanding,
  hears(player, { name }) {
    // A new level may be the one that opens the contest.
    if (name === "levelUp") player.atEnd(welcome);
  },
  "31.128": answeredAs(RESULT, (player, request) => {
    // An unknown nType takes the lighter check and is refused below, so a player for whom the
    // contest is closed hears NO_FUNCTION first.
    if (inSeason[request.nType]) checkSeason(player);
    else check(player);
    const answer = answers[request.nType] ?? inSeason[request.nType] ?? refuse(codes.NO_REWARD);
    return answer(player, request);
  }),
  "31.131": answeredAs(RESULT, (player, { groups }) => {
    checkSeason(player);
    // Throws when a team can't be fielded; then the old teams stay and nothing is told.
    setTeams(player, groups);
    tellStanding(player);
    // whoever chooses at once sees those of the heroes who stand there now
    tellSkills(player);
    return codes.LINE_UP_SAVED;
  }),
  "31.133": answeredAs(RESULT, (player, { infos }) => {
    checkSeason(player);
    setSkills(player, infos);
    tellSkills(player);
    return codes.SKILLS_SAVED;
  }),
  "31.155": answeredAs(RESULT, (player, { infos }) => {
    // Pages belong to no tier or season, so they can be saved between seasons too.
    check(player);
    setPages(player, infos);
    tellPages(player);
    return codes.PAGES_SAVED;
  }),
});

// The turn is given in seconds and time passes in milliseconds: an hour before it, 3,600,000 pass.
offerCommand(177, "诸王争霸", "时间前进到赛季结束或下赛季开始", ({ world }) =>
  world.letPass((nextTurn(world) - seconds()) * 1000),
);
