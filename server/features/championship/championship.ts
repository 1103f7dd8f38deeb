/*
 * Links players to the weekly contest: it tells them how things stand and answers what they ask.
 * Bouts, phases and standings are read from contest, stakes from championBets and bows from
 * worships, so the functions here mostly check a request and put messages together. Whoever enters
 * is told everything through tellAll; later messages follow from midnight, from his own deeds or
 * from his requests. A bet is the one action here that is also announced to everyone online.
 */
import {
  pbCLQueryMobai,
  pbClNoticeVersusInfo,
  pbClQueryBet,
  pbClQueryFightRecord,
  pbClUpdateBetInfo,
} from "#messages/codes";
import { findFight } from "#server/battle/battles";
import { feature, type Player, refuseBy, snapshot } from "#server/feature";
import type { Bet } from "../contests/bets";
import { Part } from "../contests/Tournament";
import {
  championBets,
  coinsOf,
  contest,
  isAdmitted,
  joinBets,
  LINE_UP,
  remarks,
  show,
  showPopularity,
  showStanding,
  tellBout,
  tellOffer,
  tellOpening,
  tellPhase,
  tellResults,
  worships,
} from "./contest";
import { showBet } from "./messages";

const { ENT_JOIN, ENT_LAST } = pbClNoticeVersusInfo;
const { EUT_LAST, EUT_UPDATE } = pbClUpdateBetInfo;

/**
 * Only the holders of the first three places can be worshipped.
 */
const places = 3;

/** His next bout, with the team that he has now. */
function tellOwn(player: Player): void {
  const own = contest.currentOf(player.world, player.id);
  if (own) tellBout(player, ENT_JOIN, own);
}

/** How the championship stands, for a player who comes into the game. */
function tellAll(player: Player): void {
  // Without a running phase the middle part falls away, but the opening, the worship and the
  // results are told all the same.
  const { world, id } = player;
  const phase = contest.phase(world);
  tellOpening(player);
  if (phase) {
    tellPhase(player, phase);
    const own = contest.currentOf(world, id);
    const [latest] = contest.boutsOf(world, id);
    // Whoever is still in sees his current bout, whoever is out his latest, and whoever has had
    // none gets no message.
    if (latest) tellBout(player, own ? ENT_JOIN : ENT_LAST, own ?? latest);
    tellOffer(player);
    const [bet] = ownBets(player);
    if (bet) tellBet(player, EUT_LAST, bet);
    const barrages = remarks.heardBy(player).map(({ role, words }) => ({ onlyid: role, content: words }));
    player.send("16.81", { barrages });
  }
  tellWorships(player, pbCLQueryMobai.EC_NONE);
  tellResults(player);
}

const ranked = snapshot(world => contest.standings(world).map(standing => showStanding(world, standing)));

// ---- worship

function tellWorships(player: Player, errcode: number, nindex = 0): void {
  const counts = worships.counts(player.world);
  // Places count from 1 in messages, while the list counts from 0.
  const allmobaiInfo = counts.map((itemcount, index) => ({ itemid: index + 1, itemcount }));
  player.send("16.47", { errcode, nindex, selfmobaiInfo: worships.marks(player), allmobaiInfo });
}

// ---- bets

/** His bets of this season, the newest first. */
const ownBets = (player: Player): Bet[] =>
  championBets.betsOf(player).filter(({ match }) => contest.find(player.world, match));

function showWithBout(player: Player, bet: Bet): netData.Body<netData.pbClBetTotalSingle> {
  const { world } = player;
  // The bout has to be known to contest. ownBets sees to that by dropping bets whose match is no
  // longer found, and a new bet is on the match just offered.
  const bout = contest.find(world, bet.match)!;
  const [itemid, itemcount] = contest.coinsOn(world, bout);
  return { betinfo: showBet(bout, bet), fightinfo: show(world, bout), popularity: { itemid, itemcount } };
}

const tellBet = (player: Player, updatetype: number, bet: Bet): void =>
  player.send("16.58", { updatetype, curbetcoin: coinsOf(player), betinfo: showWithBout(player, bet) });

function bet(player: Player, { betnum, betside }: netData.pbClQueryBet): void {
  const { world } = player;
  const { EC_SUCC, EC_NOOPEN, EC_WRONGPERIOD, EC_BETED, EC_NOFIGHT, EC_NOCOIN, EC_ETC, EC_MAX } = pbClQueryBet;
  // A function, so that the coins are read anew for each answer: with 120 coins and a stake of 40,
  // a refusal tells 120 and the success 80.
  const answer = (errcode: number) => ({ errcode, betnum, betside, curbetcoin: coinsOf(player) });
  // A failed check ends the request, so later lines can rely on what was checked, as with offer
  // below. The order also decides which code is told when several reasons apply.
  const check = (holds: unknown, errcode: number): void => void (holds || refuseBy("16.56", answer(errcode)));
  const phase = contest.phase(world);
  const offer = championBets.offered(world);
  check(phase && isAdmitted(player), EC_NOOPEN);
  check(phase?.part === Part.BETTING, EC_WRONGPERIOD);
  check(offer, EC_NOFIGHT);
  check(!championBets.betOn(player, offer!.match), EC_BETED);
  check(betnum > 0 && (betside === 0 || betside === 1), EC_ETC);
  check(betnum <= championBets.mostStake(world), EC_MAX);
  // Comes after all other checks because it takes the coins; it gives no bet when they are too
  // few.
  const placed = championBets.place(player, betside as 0 | 1, betnum);
  check(placed, EC_NOCOIN);
  player.send("16.56", answer(EC_SUCC));
  tellBet(player, EUT_UPDATE, placed!);
  world.sendToAll(world.online, "16.45", showPopularity(world, contest.offered(world)!));
}

/** The weekly championship of the server. Nobody has to be there: players bet, comment and watch. */
export const championship = feature({
  newDay: contest.advance,
  enter: tellAll,
  midnight(player) {
    // he can worship again
    tellWorships(player, pbCLQueryMobai.EC_NONE);
    joinBets(player);
  },
  hears(player, deed) {
    if (deed.name === "levelUp") player.atEnd(joinBets);
    // Other line-ups don't fight here, so changing them brings no new message about his bout.
    if (deed.name === "lineUp" && deed.type === LINE_UP) player.atEnd(tellOwn);
  },
  "16.46"(player) {
    const { world, id } = player;
    player.send("16.46", { infos: contest.boutsOf(world, id).map(bout => show(world, bout)) });
  },
  "16.47"(player, { nindex }) {
    const { EC_SUCC, EC_GOT, EC_ETC } = pbCLQueryMobai;
    // A place of 0 or one beyond the standings gives no holder, and so ends as EC_ETC below.
    const holder = contest.standings(player.world)[nindex - 1];
    const isFree = isAdmitted(player) && nindex <= places && holder && holder.entrant !== player.id;
    // The bow is made while the arguments are worked out, before tellWorships reads the counts, so
    // the answer already includes it. It is only tried when the place is free to him, and a
    // repeated one gives EC_GOT.
    tellWorships(player, !isFree ? EC_ETC : worships.bow(player, nindex) ? EC_SUCC : EC_GOT, nindex);
  },
  "16.50"(player) {
    player.send("16.50", { infos: ranked(player) });
  },
  "16.51"(player, { period }) {
    const { world } = player;
    const bouts = contest.bouts(world, period).filter(({ group }) => group);
    player.send("16.51", { period, infos: bouts.map(bout => show(world, bout)) });
  },
  "16.52"(player, { fightid }) {
    const { EC_SUCC, EC_NOFIND, EC_NORESULT } = pbClQueryFightRecord;
    const bout = contest.find(player.world, fightid);
    const fightrecord = bout?.fight ? findFight(player.world, bout.fight) : undefined;
    // A bout without a winner is still to be fought. One that has a winner but whose record is no
    // longer kept is answered like an unknown one.
    const errcode = fightrecord ? EC_SUCC : bout && bout.winner === undefined ? EC_NORESULT : EC_NOFIND;
    player.send("16.52", { fightid, errcode, fightrecord });
  },
  "16.56": bet,
  "16.57"(player) {
    player.send("16.57", {
      curbetcoin: coinsOf(player),
      betinfos: ownBets(player).map(one => showWithBout(player, one)),
    });
  },
});
