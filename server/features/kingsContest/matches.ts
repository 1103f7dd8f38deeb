import { readPairs } from "#client/game/resource/format/lists";
import type { ContestTier } from "#client/gamePlay/rules/kingsContest";
import { fight } from "#server/battle/fight";
import { type Player, pick, roll, seconds, type World } from "#server/feature";
import type { Entrant } from "../contests/entrants";
import { strangerOf } from "../contests/strangers";
import { type Contestant, contestantOf, hasFullTeams, hasSkills, robotOfTier, showSide } from "./contestants";
import { enlistBest, enlistOwn, logMatch, type TeamFight } from "./records";
import { ownTier, pointsOf, rankOf, setPoints, standingOf, standings, takePlace, todayOf } from "./standing";
import { tierOf } from "./tiers";

const BATTLE = 39;
const PLACE = 20_039;

/** So long a player can look at his opponent, and choose other heroes, before the match begins by itself. */
const pause = 15;
/** What a match does to one's points. */
const gain = 30;
const loss = 10;
/** One of the nearest so many is chosen. */
const nearest = 4;
/** Players of this world who have so many points more or less come before all others. */
const near = 120;
/** Whoever was met in the last so many matches isn't met again. */
const remembered = 3;
/** The matches of so many players can be watched by all. */
const watched = 10;

// ---- the opponent

/** Whether somebody can be met who has this tier: the heroes of both are equal, and all of his teams are there. */
function canMeet(world: World, entrant: Entrant, own: ContestTier, points: number): boolean {
  const { heroStar, teamNumber } = tierOf(world.tables, points);
  if (heroStar !== own.heroStar || teamNumber !== own.teamNumber) return false;
  if (strangerOf(world, entrant)) return true;
  const player = world.player(entrant);
  return Boolean(player && hasFullTeams(player) && hasSkills(player));
}

/** One of those who stand near the player, also while they are away. Where nobody does, the robot of his tier is there. */
function findRival(player: Player): Entrant {
  const { world, id } = player;
  const { points, log } = standingOf(player);
  const tier = ownTier(player);
  const met = log.slice(0, remembered).map(({ sides: [, { onlyId }] }) => onlyId);
  const rivals = standings(world)
    .map(one => ({ ...one, distance: Math.abs(one.points - points) }))
    .filter(one => one.id !== id && !met.includes(one.id))
    .sort((one, other) => one.distance - other.distance)
    .filter(one => canMeet(world, one.id, tier, one.points));
  const players = rivals.filter(({ id, distance }) => distance <= near && !strangerOf(world, id));
  const found = players.length ? players : rivals;
  return found.length ? pick(found.slice(0, nearest)).id : robotOfTier(tier);
}

// ---- the match

/** Lets the teams meet in their order. When both sides have won as often, the teams that won decide. */
function play(world: World, left: Contestant, right: Contestant): { fights: TeamFight[]; winner: 0 | 1 } {
  const fights: TeamFight[] = [];
  const meet = (own: number, other: number): void => {
    const sides = { left: left.teams[own].side, right: right.teams[other].side };
    const outcome = fight(world.tables, { seed: roll(2 ** 32), insid: PLACE, ...sides });
    fights.push({ teams: [own, other], outcome });
  };
  const pairs = Math.min(left.teams.length, right.teams.length);
  for (let team = 0; team < pairs; team++) meet(team, team);
  const won = fights.filter(({ outcome }) => outcome.win);
  const lost = fights.filter(({ outcome }) => !outcome.win);
  if (won.length === lost.length) meet(won[0].teams[0], lost[0].teams[1]);
  const wins = fights.filter(({ outcome }) => outcome.win).length;
  return { fights, winner: 2 * wins > fights.length ? 0 : 1 };
}

const pointsAfter = (points: number, winner: 0 | 1): number => Math.max(points + (winner ? -loss : gain), 0);

const robot = (player: Player): Contestant => contestantOf(player.world, robotOfTier(ownTier(player)))!;

/** Finds an opponent and shows him. Gives the time at which the match begins by itself. */
export function findMatch(player: Player): number {
  const rival = findRival(player);
  standingOf(player).match = { rival };
  takePlace(player);
  player.send("31.134", {
    myInfo: showSide(contestantOf(player.world, player.id)!),
    advInfo: showSide(contestantOf(player.world, rival)!),
    sec: pause,
  });
  return seconds() + pause;
}

/** Plays the match for which an opponent was found, whether the player is there or not. */
export function playMatch(player: Player): void {
  const own = standingOf(player);
  if (!own.match) return;
  const { world, id } = player;
  const left = contestantOf(world, id)!;
  const right = contestantOf(world, own.match.rival) ?? robot(player);
  own.match = undefined;

  const { fights, winner } = play(world, left, right);
  const before = own.points;
  const { winItem, loseItem } = ownTier(player);
  own.points = pointsAfter(before, winner);
  own.top = Math.max(own.top, ownTier(player).rankId);
  const today = todayOf.of(player);
  today.matches++;
  if (!winner) today.wins++;
  takePlace(player);
  const match = logMatch(world, { owner: id, sides: [left, right], fights, winner, change: own.points - before });
  enlistOwn(player, match);
  if (rankOf(world, id) <= watched) enlistBest(world, match);
  player.gain(readPairs(winner ? loseItem : winItem));
  player.did("fought", 1, { type: BATTLE });

  fights.forEach(({ teams, outcome: { record: result } }, index) => {
    const [leftgroup, rightgroup] = teams.map(team => team + 1);
    const bEnd = index === fights.length - 1;
    const points = { oldPlayVal: before, newPlayVal: own.points };
    player.send("31.135", { num: index + 1, leftgroup, rightgroup, bEnd, ...points, result });
  });
}

/** A match of two players of other servers is over. */
export function settleStrangers(world: World, [left, right]: readonly [Entrant, Entrant], winner: 0 | 1): number {
  const [before, other] = [left, right].map(id => pointsOf(world, id));
  setPoints(world, left, pointsAfter(before, winner));
  setPoints(world, right, pointsAfter(other, winner ? 0 : 1));
  return pointsAfter(before, winner) - before;
}

/** Lets them fight where everybody can watch it. */
export function showStrangers(world: World, ids: readonly [Entrant, Entrant]): void {
  const [left, right] = ids.map(id => contestantOf(world, id)!);
  const { fights, winner } = play(world, left, right);
  const change = settleStrangers(world, ids, winner);
  enlistBest(world, logMatch(world, { owner: ids[0], sides: [left, right], fights, winner, change }));
}
