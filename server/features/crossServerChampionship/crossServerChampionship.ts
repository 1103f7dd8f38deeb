/*
 * Answers what the championship page and its windows ask for, and carries out the two things that
 * a player can do there: bow to a winner and bet on a pair. Requests of "31.95" are led by their
 * `nType` to an entry of `answers`, which reads the shared contest, bets and podium and sends what
 * the helpers for messages have shaped. Nothing about the rounds is kept here. Bows and bets pass
 * all their checks before anything is paid or told, and then send the view anew, so that it
 * contains the change.
 */
import { constants } from "#client/gamePlay/rules/constants";
import {
  pbCrsChampionUIQuery,
  pbFightRecordOptRet,
  stCrsChampionWorship,
  stReturnCrsChampionMainUI,
} from "#messages/codes";
import { findFight } from "#server/battle/battles";
import { feature, type Player, refuse, refuseBy, seconds, snapshot, WealthType } from "#server/feature";
import { FREE_COINS } from "../contests/bets";
import { entryOf } from "../contests/entrants";
import { type Bout, Part } from "../contests/Tournament";
import { coinsOf, contest, GROUND, guesses, isAdmitted, LINE_UP, remarks, Stage, tellCoins, worships } from "./contest";
import { showBriefing, showLog, showPair, showRank, showTop, UNDECIDED } from "./messages";

/**
 * Limits both the podium that is shown and the `tarIndex` that is accepted, so that nobody bows to
 * a place he can't see.
 */
const places = 3;

/** Why a bet isn't taken, by the texts of "31.103". */
const Refusal = { CLOSED: 1, DONE: 2, NO_COINS: 3, WRONG: 4, TOO_MUCH: 5 } as const;

/** The part of a round, as messages number it; they count from 1. */
function partOf(player: Player, bout?: Bout): number {
  const { ERS_WAIT, ERS_DONE, ERS_PREPARE } = stReturnCrsChampionMainUI;
  const phase = contest.phase(player.world);
  // Without a running phase a given pair counts as done, while the contest as a whole is waiting.
  if (!phase) return bout ? ERS_DONE : ERS_WAIT;
  // A pair is old as soon as its stage or its round differs from the running one. A current pair
  // takes the part of the phase: preparation gives 1, betting 2.
  const isOld = bout && (bout.stage !== phase.stage || bout.round !== phase.round);
  return isOld ? ERS_DONE : ERS_PREPARE + phase.part;
}

function tellMain(player: Player): void {
  const { world, id } = player;
  const phase = contest.phase(world);
  // The countdown runs to the end of the phase or, between contests, to the next start.
  const end = phase?.to ?? contest.clock.nextStart(world);
  player.send("31.92", {
    actstage: phase?.stage ?? (contest.startOf(world) ? Stage.OVER : Stage.WAITING),
    roundstage: partOf(player),
    roundval: phase && phase.round + 1,
    // with 0 the client would ask again at once, over and over
    timeval: Math.max(end - seconds(), 1),
    canbattle: contest.currentOf(world, id) !== undefined,
    chats: remarks.heardBy(player).map(({ role, words }) => ({ onlyId: role, szContent: words })),
  });
}

/** A pair with both line-ups, or the news that there is none. */
function tellPair(player: Player, bout: Bout | undefined): void {
  const { world } = player;
  if (!bout) return player.send("31.99", {});
  player.send("31.99", {
    briefinginfo: showBriefing(bout, contest.entriesOf(world, bout), partOf(player, bout)),
    winside: bout.winner ?? UNDECIDED,
    rounds: bout.rounds,
    roundmax: world.tables.get("mydb_fightins_tbl").find(GROUND)!.number("最大回合"),
  });
}

/** The pair that is offered for bets. The free coins come with it. */
function tellGuess(player: Player): void {
  const { world } = player;
  const bout = contest.offered(world);
  // The grant must come before the wallet is read in the next line, so that `nResVal` already
  // contains the new coins: the first look shows 60 and 60. Whoever isn't admitted gets no coins,
  // but still sees the pair.
  const isNew = isAdmitted(player) && guesses.grant(player);
  const coins = { nResVal: coinsOf(player), nNewResVal: isNew ? FREE_COINS : 0 };
  if (!bout) return player.send("31.100", { ...coins, myside: UNDECIDED, winside: UNDECIDED });
  const [leftval, rightval] = contest.coinsOn(world, bout);
  // Side 0 is a real side, for a bet as well as for a winner. Hence `??`: with `||` the left side
  // would turn into `UNDECIDED`.
  player.send("31.100", {
    ...coins,
    briefinginfo: showBriefing(bout, contest.entriesOf(world, bout), partOf(player, bout)),
    myside: guesses.betOn(player, bout.id)?.side ?? UNDECIDED,
    leftval,
    rightval,
    winside: bout.winner ?? UNDECIDED,
  });
}

/**
 * Built from the world alone, so the list doesn't depend on who asks.
 */
const ranked = snapshot(world =>
  contest.standings(world).map(({ entrant, selected }) => {
    const points = selected * world.tables.constant(constants.CROSS_CHAMPIONSHIP_WIN);
    return showRank(entryOf(world, entrant, LINE_UP)!, points);
  }),
);

/**
 * Counts of bows are matched to the standings by index, the champion at 0, while `tarIndex` of a
 * bow counts from 1.
 */
function tellPodium(player: Player): void {
  const { world } = player;
  const counts = worships.counts(world);
  const first = contest.standings(world).slice(0, places);
  const infos = first.map(({ entrant }, place) => showTop(entryOf(world, entrant, LINE_UP)!, counts[place]));
  player.send("31.96", { infos, dailyVal: worships.marks(player) });
}

/** What players ask for, by the kind of the request. */
const answers: {
  readonly [nType: number]: (player: Player, request: netData.pbCrsChampionUIQuery) => void;
} = {
  [pbCrsChampionUIQuery.ET_MAIN]: tellMain,
  [pbCrsChampionUIQuery.ET_MYLOG](player) {
    const { world, id } = player;
    const infos = contest.boutsOf(world, id).map(bout => showLog(bout, contest.entriesOf(world, bout)));
    player.send("31.93", { infos });
  },
  [pbCrsChampionUIQuery.ET_MYGUESS](player) {
    const { world } = player;
    // A bet keeps only the id of its pair. Bets whose pair the contest doesn't find are dropped
    // from the list.
    const logs = guesses.betsOf(player).flatMap(({ match, side, stake }) => {
      const bout = contest.find(world, match);
      return bout ? { stLog: showLog(bout, contest.entriesOf(world, bout)), side, nVal: stake } : [];
    });
    player.send("31.101", { logs });
  },
  [pbCrsChampionUIQuery.ET_RANK]: player => player.send("31.104", { rankInfos: ranked(player) }),
  [pbCrsChampionUIQuery.ET_TOP]: tellPodium,
  // Group 1 of stage 3, for example, gives the seven pairs of the last eight, the final at the
  // end.
  [pbCrsChampionUIQuery.ET_GROUP](player, { nParm1: group, nParm2: stage }) {
    const { world } = player;
    const bouts = contest.bouts(world, stage).filter(bout => bout.group === group);
    player.send("31.94", { stage, group, infos: bouts.map(bout => showPair(bout, contest.entriesOf(world, bout))) });
  },
  [pbCrsChampionUIQuery.ET_ADVERSARY]: player => tellPair(player, contest.currentOf(player.world, player.id)),
  [pbCrsChampionUIQuery.ET_GUESS]: tellGuess,
  // Finds pairs of earlier rounds too, which `partOf` then reports as done.
  [pbCrsChampionUIQuery.ET_CELLDETAIL]: (player, { nParm1 }) => tellPair(player, contest.find(player.world, nParm1)),
  [pbCrsChampionUIQuery.ET_FIGHTRECORD](player, { nParm1 }) {
    const { world } = player;
    const fight = contest.find(world, nParm1)?.fight;
    // A pair that is unknown, one without a fight and a fight whose record isn't found all end in
    // the same "2.73".
    const fightrecord = fight && findFight(world, fight);
    if (fightrecord) player.send("2.72", { recordindex: fight, forcereplay: true, fightrecord });
    else player.send("2.73", { errcode: pbFightRecordOptRet.EC_NOEXIST });
  },
};

/** The weekly championship across servers, in which only the client's page and its windows ask for anything. */
export const crossServerChampionship = feature({
  newDay: contest.advance,
  "31.95": (player, request) => answers[request.nType]?.(player, request),
  "31.97"(player, { tarIndex }) {
    const { ER_SUCC, ER_TAR, ER_DONE, ER_CLOSED } = stCrsChampionWorship;
    const { world } = player;
    const refuseWith = (nRetcode: number): never => refuseBy("31.97", { tarIndex, nRetcode });
    if (!isAdmitted(player)) refuseWith(ER_CLOSED);
    // Places count from 1. With 0, a negative number or one above `places` there is no holder, and
    // the next line refuses, as it does when a player would bow to himself.
    const holder = tarIndex <= places ? contest.standings(world)[tarIndex - 1] : undefined;
    if (!holder || holder.entrant === player.id) refuseWith(ER_TAR);
    // This check also makes the bow, so it stands behind all others: a refusal after it would use
    // up the bow without paying the coins.
    if (!worships.bow(player, tarIndex)) refuseWith(ER_DONE);
    player.wallet.add(WealthType.CS_CHAPION, world.tables.constant(constants.CHAMPION_WORSHIP));
    player.send("31.97", { tarIndex, nRetcode: ER_SUCC });
    // Sent after the bow, so that the new count and the player's own mark are in it.
    tellPodium(player);
  },
  "31.103"(player, { side, nval, battleTmpId }) {
    const { world } = player;
    const bout = contest.offered(world);
    // The id alone isn't enough: a pair is still offered when it has fought and its winner is
    // known. The check also makes sure that `bout` exists for the last line.
    if (contest.phase(world)?.part !== Part.BETTING || bout?.id !== battleTmpId || !isAdmitted(player))
      refuse(Refusal.CLOSED);
    // One bet for each pair; it can't be raised or moved to the other side afterwards.
    if (guesses.betOn(player, battleTmpId)) refuse(Refusal.DONE);
    if (nval <= 0 || (side !== 0 && side !== 1)) refuse(Refusal.WRONG);
    if (nval > guesses.mostStake(world)) refuse(Refusal.TOO_MUCH);
    // Tried last, since it takes the stake; it fails if the wallet holds too little.
    if (!guesses.place(player, side, nval)) refuse(Refusal.NO_COINS);
    tellGuess(player);
    // Everybody online hears the new sums, as the stake changes them for all.
    tellCoins(world, bout!);
  },
});
