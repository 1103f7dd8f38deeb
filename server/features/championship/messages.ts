import { PLACES } from "#client/gamePlay/rules/lineUps";
import type { Bet } from "../contests/bets";
import type { Entry } from "../contests/entrants";
import type { Bout } from "../contests/Tournament";

// What the championship tells, as its messages carry it.

/** The stages, as messages number them. */
export const Stage = { SELECTION: 0, LAST_32: 1, LAST_4: 2 } as const;

/** The side that has won; this stands for none yet. */
const UNDECIDED = 2;

const cardsOf = ({ team }: Entry): number[] =>
  Array.from({ length: PLACES }, (_, place) => team.find(({ value }) => value === place)?.type ?? 0);

/** A match with both sides. */
export function showBout(bout: Bout, [left, right]: readonly [Entry, Entry]): netData.Body<netData.pbClFightSingle> {
  const { id, winner = UNDECIDED, stage, round, group, index, rounds } = bout;
  return {
    fightid: id,
    winside: winner,
    period: stage,
    round,
    // the last four are in no group
    group: stage === Stage.LAST_4 ? 0 : group,
    groupindex: index,
    roundnum: rounds,
    attackername: left.name,
    enemyname: right.name,
    attackercard: cardsOf(left),
    enemycard: cardsOf(right),
    attackerlevel: left.level,
    enemylevel: right.level,
    attackersex: left.sex,
    enemysex: right.sex,
    attackerHeadId: left.headId,
    attackerBodyId: left.bodyId,
    enemyHeadId: right.headId,
    enemyBodyId: right.bodyId,
    attackBotId: left.robot,
    enemyBotId: right.robot,
    attackerheadframe: left.headframeid,
    enemyheadframe: right.headframeid,
    attackerfightscore: left.power,
    enemyfightscore: right.power,
    attackerzhenfatype: left.array,
    enemyzhenfatype: right.array,
  };
}

/** A place of the ranking. */
export const showEntry = (entry: Entry, points: number): netData.Body<netData.pbClChartSingle> => ({
  name: entry.name,
  lev: entry.level,
  sex: entry.sex,
  championpoint: points,
  fightscore: entry.power,
  headId: entry.headId,
  bodyId: entry.bodyId,
  onlyid: entry.role,
  headframeid: entry.headframeid,
  botid: entry.robot,
});

/** A player's bet on a match. */
export const showBet = ({ stage, round, winner }: Bout, bet: Bet): netData.Body<netData.pbClBetSingle> => ({
  period: stage,
  round,
  betonside: bet.side,
  betnum: bet.stake,
  close: winner !== undefined,
  gotcoin: true,
});
