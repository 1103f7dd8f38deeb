/*
 * Turns matches and bets into the message bodies for the client. A match has two forms: the full
 * one with line-ups and all its games, and the brief one beside a bet. Everything is read from the
 * objects passed in, so a match that hasn't been fought yet simply gives an empty list of games.
 */
import { PLACES } from "#client/gamePlay/rules/lineUps";
import { Period, winnerOf } from "#client/gamePlay/rules/warGodBattlefield";
import type { Entry } from "../contests/entrants";
import type { Bet } from "./bets";
import type { Bout } from "./bouts";

// What the battlefield tells, as its messages carry it.

/** The side that has won; this stands for none yet. */
const UNDECIDED = 2;

/**
 * The side is the position in the bout's pair, because `map` passes its index here: 0 and 1 mean
 * the same as `winside` of a game.
 */
const showSide = (entry: Entry, fightside: number): netData.Body<netData.pbWGFFightPlayerInfo> => ({
  fightside,
  csonlyid: entry.role,
  playeronlyid: entry.role,
  playername: entry.name,
  headid: entry.headId,
  headframeid: entry.headframeid,
  level: entry.level,
  zhenfatype: entry.array,
  cardinfos: Array.from({ length: PLACES }, (_, place) => {
    // The position in the list is the place in the line-up, so an empty place has to stay in it as
    // a pair of zeros.
    const hero = entry.team.find(({ value }) => value === place);
    return { itemid: hero?.type ?? 0, itemcount: hero?.lev ?? 0 };
  }),
  fightscore: entry.power,
});

/**
 * The slot goes into the field of its own stage only. In the other stages both fields are 0, which
 * is also a real slot, so `period` has to be read with them.
 */
export const showBout = (bout: Bout): netData.Body<netData.pbWGFFightInfo> => ({
  fightid: bout.id,
  belongtype: bout.group,
  period: bout.period,
  roundindex: bout.round,
  belonggroup: bout.list,
  belongElimiGroup: bout.bracket,
  belongElimiFightPos: bout.period === Period.ELIMINATION ? bout.slot : 0,
  belongFinalFigthPos: bout.period === Period.FINALS ? bout.slot : 0,
  sectioninfos: bout.games.map(({ winside, fight }, index) => ({
    sectionid: index + 1,
    winside,
    fightrecord: fight,
  })),
  playerinfos: bout.sides.map(showSide),
});

export const showBet = (bet: Bet): netData.Body<netData.pbWGFBetInfo> => ({
  fightid: bet.match,
  period: bet.period,
  round: bet.round,
  betnum: bet.betnum,
  betside: bet.side,
  formula: bet.isSettled,
});

/** What the list of bets shows of a match. */
export const showBrief = ({ id, sides: [left, right], games }: Bout): netData.Body<netData.pbWGFBetFightInfo> => ({
  fightid: id,
  winside: winnerOf(games) ?? UNDECIDED,
  attackerheadid: left.headId,
  attackerheadframeid: left.headframeid,
  attackername: left.name,
  enemyheadid: right.headId,
  enemyheadframeid: right.headframeid,
  enemyname: right.name,
  recordid: games.map(({ fight }) => fight),
});
