import { keepFight, logFights } from "#server/battle/battles";
import type { Outcome } from "#server/battle/fight";
import { type Player, record, seconds, type World } from "#server/feature";
import { serverId } from "#server/socket/LoginServer";
import { type Contestant, idsOf, type ReadyTeam } from "./contestants";
import { standingOf } from "./standing";

/** So many matches stand in a player's list, and so many in that of the best. */
const ownLogged = 10;
const bestLogged = 20;

type SideInfo = netData.Body<netData.stZhuwangzhengbaSideInfo>;

/** A fight of a match: which teams have met, from 0, and how it went. */
export interface TeamFight {
  teams: readonly [number, number];
  outcome: Outcome;
}

/** A match that is over, as lists show it. */
export interface Logged {
  index: number;
  time: number;
  /** The side that has won. */
  winner: 0 | 1;
  /** By how much the points of the left side have changed. */
  change: number;
  owner: number;
  names: readonly [string, string];
  sides: readonly [SideInfo, SideInfo];
  fights: netData.Body<netData.stZhuwangzhengbaCampDetail>[];
}

interface Ended {
  owner: number;
  sides: readonly [Contestant, Contestant];
  fights: readonly TeamFight[];
  winner: 0 | 1;
  change: number;
}

const best = record("kingsContestBest", () => ({ log: [] as Logged[] }));

const showTeam = ({ side, array, power }: ReadyTeam, index: number) => ({
  group: index + 1,
  zhenfaType: array,
  ids: idsOf(side),
  scoreVal: Math.round(power),
});

/** Keeps the fights of a match, and gives what lists say of it. Whoever puts it into a list holds them. */
export function logMatch(world: World, { owner, sides, fights, winner, change }: Ended): Logged {
  const [left, right] = sides;
  const time = seconds();
  return {
    index: world.newId(),
    time,
    winner,
    change,
    owner,
    names: [left.name, right.name],
    sides: [left.info, right.info],
    fights: fights.map(({ teams: [own, other], outcome: { win, rounds, record } }, index) => ({
      leftInfo: showTeam(left.teams[own], own),
      rightinfo: showTeam(right.teams[other], other),
      round: rounds,
      fightId: keepFight(world, record),
      nNum: index + 1,
      dTime: time,
      winside: win ? 0 : 1,
    })),
  };
}

const fightsOf = ({ fights }: Logged): number[] => fights.map(({ fightId = 0 }) => fightId);

export const enlistOwn = (player: Player, match: Logged): void =>
  logFights(player.world, standingOf(player).log, match, ownLogged, fightsOf);
export const enlistBest = (world: World, match: Logged): void =>
  logFights(world, best.of(world).log, match, bestLogged, fightsOf);

/** The matches of the best, the newest first. */
export const bestMatches = (world: World): readonly Logged[] => best.seenOf(world).log;

/** A match in the list of a player, or in that of the best. */
export function findMatch(world: World, owner: number, index: number): Logged | undefined {
  const player = world.player(owner);
  const all = [...(player ? standingOf(player).log : []), ...bestMatches(world)];
  return all.find(match => match.owner === owner && match.index === index);
}

export const showMatch = ({ index, time, winner, change, owner, sides: [leftInfo, rightInfo] }: Logged) => ({
  leftInfo,
  rightInfo,
  nVal: change,
  nIndex: index,
  winside: winner,
  dTime: time,
  svrid: serverId,
  onlyid: owner,
});

export const showFights = ({ index: nIndex, names: [myName, advName], fights: infos }: Logged) => ({
  nIndex,
  myName,
  advName,
  infos,
});
