/*
 * Takes bets on matches of the battlefield and pays them out once the matches are decided. Each
 * player's bets are kept with the season they belong to, and a list for the whole world names
 * those who still have open ones. bet fills both, settle goes through the list to mark and pay,
 * and forget empties it for a new season.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { isLimitedByRound, payoutOf, stakedIn, winnerOf } from "#client/gamePlay/rules/warGodBattlefield";
import { pbWGFQueryBet } from "#messages/codes";
import { type Player, record, refuseBy, sendMail, WealthType, type World } from "#server/feature";
import type { Bout } from "./bouts";
import { showBet, showBrief } from "./messages";
import { findBout, isAdmitted, isOffered, seasonOf } from "./season";

/** The item that stands for the coin. */
const COIN = 701037;

export interface Bet {
  match: number;
  period: number;
  round: number;
  side: number;
  betnum: number;
  isSettled: boolean;
}

const own = record("warGodBets", () => ({ season: 0, bets: [] as Bet[] }));
/** Players whose bets aren't settled yet. */
const open = record("warGodBettors", () => ({ roles: [] as number[] }));

/** His bets of this season, the oldest first. */
export const betsOf = (player: Player): readonly Bet[] => {
  // Bets of an earlier season are hidden here rather than deleted; the first bet of the new season
  // overwrites them.
  const { season, bets } = own.seenOf(player);
  return season === seasonOf(player.world).season ? bets : [];
};

export function tellBets(player: Player): void {
  const bets = betsOf(player);
  player.send("31.110", {
    betinfos: bets.map(showBet),
    simpleinfos: bets.map(({ match }) => showBrief(findBout(player.world, match)!)),
  });
}

/** How much he may still stake on a match. */
function mostStake(player: Player, { period, round }: Bout): number {
  const { tables } = player.world;
  // Where the limit holds by round, only stakes of this round count, otherwise those of the whole
  // period. With 100 allowed in all, 50 on a match and 80 already staked, 20 are left.
  const staked = stakedIn(betsOf(player), period, isLimitedByRound(period) ? round : undefined);
  return Math.min(tables.constant(constants.WAR_GOD_STAKES) - staked, tables.constant(constants.WAR_GOD_STAKE));
}

export function bet(player: Player, { fightid, betnum, winside }: netData.pbWGFQueryBet): void {
  const { EC_SUCC, EC_NOBETCOIN, EC_MAXLIMIT, EC_WRONGPERIOD, EC_NOFIGHT, EC_ETC, EC_BET } = pbWGFQueryBet;
  const { world } = player;
  // A refusal ends the request at once, so later checks can rely on the earlier ones, such as the
  // match having been found.
  const check = (holds: unknown, errcode: number): void =>
    void (holds || refuseBy("31.108", { fightid, betnum, winside, errcode }));
  check(isAdmitted(player) && betnum > 0 && (winside === 0 || winside === 1), EC_ETC);
  const bout = findBout(world, fightid)!;
  check(bout, EC_NOFIGHT);
  check(isOffered(world, bout), EC_WRONGPERIOD);
  check(!betsOf(player).some(({ match }) => match === fightid), EC_BET);
  // nobody gains by losing
  check(bout.sides[1 - winside].role !== player.id, EC_ETC);
  check(betnum <= mostStake(player, bout), EC_MAXLIMIT);
  // This must stay the last check, because it takes the coins; a refusal after it would keep them.
  check(player.wallet.spend(WealthType.KR_RANK, betnum), EC_NOBETCOIN);
  const { period, round } = bout;
  const placed: Bet = { match: fightid, period, round, side: winside, betnum, isSettled: false };
  Object.assign(own.of(player), { season: seasonOf(world).season, bets: [...betsOf(player), placed] });
  const { roles } = open.of(world);
  // A player is listed once, however many bets he has.
  if (!roles.includes(player.id)) roles.push(player.id);
  player.send("31.108", { fightid, betnum, winside, errcode: EC_SUCC, newbetinfo: showBet(placed) });
}

/** Pays all who were right, also those who are away. */
export function settle(world: World, bouts: readonly Bout[]): void {
  const winners = new Map(bouts.map(({ id, games }) => [id, winnerOf(games)]));
  const rate = world.tables.constant(constants.WAR_GOD_RATE);
  const kept = open.of(world);
  // The filter pays as it goes and keeps only players with a bet still open on another match.
  kept.roles = kept.roles.filter(role => {
    const player = world.player(role)!;
    const { bets } = own.of(player);
    const due = bets.filter(({ match, isSettled }) => !isSettled && winners.has(match));
    // Marked before paying, so that the player is told of settled bets and no later call pays them
    // again.
    for (const one of due) one.isSettled = true;
    if (due.length)
      pay(
        player,
        due.length,
        due.filter(({ match, side }) => winners.get(match) === side),
        rate,
      );
    return bets.some(({ isSettled }) => !isSettled);
  });
}

function pay(player: Player, count: number, right: readonly Bet[], rate: number): void {
  tellBets(player);
  // Without a right guess this is 0: the player still gets his updated bets, but no letter.
  const value = right.reduce((sum, { betnum }) => sum + payoutOf(betnum, rate), 0);
  if (!value) return;
  sendMail(player, {
    title: "武神战场竞猜奖励",
    text: `本轮您竞猜了${count}场比赛，猜中${right.length}场，这是您赢得的段位令牌。`,
    things: [{ type: COIN, value }],
  });
}

/** A new season has no bets yet. */
export const forget = (world: World): void => void (open.of(world).roles = []);
