/*
 * Receives what players ask of the arena and turns it into fights, prizes, thumbs and lists.
 * Nearly everything comes as "31.3", whose `querytype` picks an entry of `answers`; visitors are
 * invited before that entry runs. A challenge is the longest path: it checks, takes a ticket if
 * need be, fights, moves the points, deals cards, reports, and offers new opponents. Fights, boxes
 * and thumbs are counted in the record of the day, which the limits are checked against, while a
 * second count of fights belongs to the season.
 */
import { constants } from "#client/gamePlay/rules/constants";
import {
  pbCrossDisplayInfo,
  pbLeiTaiDayBoxRet,
  pbLeiTaiQueryFightRet,
  pbLeiTaiSingleFightResult,
  pbLeiTaiThumRet,
  pbLeiTaiUI,
  pbQueryLeiTai,
} from "#messages/codes";
import { feature, type Player, refuseBy, roll, snapshot, type World } from "#server/feature";
import { outdate } from "#server/world/snapshot";
import { offerNextPhase } from "../contests/commands";
import { isRobot, playerOf } from "../contests/entrants";
import { strangerOf } from "../contests/strangers";
import { clearOld, deal, take } from "./cards";
import { conclude, play, tellLogs } from "./match";
import { dayNews, isAdmitted, tellAll, tellAttack, tellNewcomer, tellRivals, tellState, today } from "./news";
import { findOffer, offerRivals } from "./offers";
import { attackersOf, BATTLE, displayOf, summaryOf, teamsOf } from "./rivals";
import { addThumb, bestOf, rankOf, season, seasonOf, standings, thumbsOf } from "./season";
import { invite } from "./visitors";

const { QT_UI, QT_REFRESH, QT_FIGHT, QT_THUMB, QT_RANK, QT_GETITEM, QT_DAYBOX } = pbQueryLeiTai;

/** So many places are listed, and the first of them get thumbs. */
const listed = 100;
const medals = 3;
/** What thumbs bring, as the item that stands for the currency. */
const ARENA_POINTS = 701_007;

/**
 * All refusals stand before the first change, and `refuse` doesn't return, so the lines after a
 * check can rely on it. `rank` is looked up among the opponents offered to this player.
 */
function challenge(player: Player, rank: number): void {
  const { EC_SUCC, EC_NOFUNC, EC_NOTOPEN, EC_NOMAN, EC_FORMATION, EC_NODISPLAY, EC_NOITEM } = pbLeiTaiQueryFightRet;
  const refuse = (thecode: number): never => refuseBy("31.7", { thecode });
  const { world, id, bag } = player;
  const { tables } = world;
  if (!isAdmitted(player)) refuse(EC_NOFUNC);
  if (!season.now(world)) refuse(EC_NOTOPEN);
  const rival = findOffer(player, rank) ?? refuse(EC_NOMAN);
  const attackers = attackersOf(player) ?? refuse(EC_FORMATION);
  const defenders = teamsOf(world, rival) ?? refuse(EC_NODISPLAY);
  const day = today.of(player);
  const isFree = day.fights < tables.constant(constants.CROSS_ARENA_CHALLENGES);
  // Comes last among the checks because it already takes the ticket: a refusal after it would cost
  // one for nothing. With three free challenges, `fights` of 0, 1 and 2 are free, and from 3 on
  // each costs a ticket.
  if (!isFree && !bag.take(tables.constant(constants.ARENA_TICKET), 1)) refuse(EC_NOITEM);
  day.fights++;
  seasonOf(player).fights++;

  // The added 1 keeps it above 0. `take` refuses the number 0, which the cards hold before the
  // first challenge.
  const resultid = roll(2 ** 31 - 1) + 1;
  const match = play(player, attackers, defenders);
  // Both results follow the order of the ids given here: index 0 is the player, index 1 his rival.
  const { before, after } = conclude(world, [id, rival], match);
  player.did("fought", 1, { type: BATTLE });
  for (const fightresult of match.records)
    player.send("31.8", { resultid, fresult: { resulttype: pbLeiTaiSingleFightResult.RT_FIGHT, fightresult } });
  // the result's screen shows the cards as soon as it opens
  deal(player, resultid);
  // The points have moved by now, so `myrank` is the new rank. `myfighttime` counts the fights of
  // the season, not those of the day.
  player.send("31.7", {
    thecode: EC_SUCC,
    resultid,
    myrank: rankOf(world, id),
    myfighttime: seasonOf(player).fights,
    mypointold: before[0],
    mypointnew: after[0],
    targetpointold: before[1],
    targetpointnew: after[1],
    targetbotid: isRobot(rival) ? rival : 0,
    simpletarget: summaryOf(world, rival),
    myfinalwin: match.win,
  });
  dayNews.tell(player);
  tellLogs(player);
  // ranks have moved: those who were offered before have others now
  offerRivals(player);
  tellRivals(player);
  // Robots and players of other servers have nobody here who could be told.
  const other = playerOf(world, rival);
  if (other) tellAttack(other);
}

/** Boxes are bits, by their numbers. */
function claimBox(player: Player, box: number): void {
  const { EC_SUCC, EC_NOTIME, EC_GOT, EC_EPARM, EC_BAGFULL } = pbLeiTaiDayBoxRet;
  const refuse = (thecode: number): never => refuseBy("31.18", { thecode });
  const row = player.world.tables.get("mydb_kflt_baoxiang_tbl").find(box) ?? refuse(EC_EPARM);
  const day = today.of(player);
  // Box 1 is the bit 2 and box 2 the bit 4, so both together make 6. Numbers have to stay below
  // 32, since a shift starts over there: `1 << 33` is 2 again.
  if (day.boxes & (1 << box)) refuse(EC_GOT);
  if (day.fights < row.number("次数")) refuse(EC_NOTIME);
  const things = row.pairs("奖励");
  // Checked before the box is marked, so that whoever has a full bag can make room and claim it
  // later.
  if (!player.fits(things)) refuse(EC_BAGFULL);
  day.boxes |= 1 << box;
  player.reward(things);
  player.send("31.18", { thecode: EC_SUCC });
  dayNews.tell(player);
}

function giveThumb(player: Player, targetonlyid: number): void {
  const { EC_SUCC, EC_NOONLYID, EC_NORANK, EC_NOTIME } = pbLeiTaiThumRet;
  const refuse = (thecode: number): never => refuseBy("31.19", { thecode, targetonlyid });
  const { world } = player;
  const { tables } = world;
  const day = today.of(player);
  if (!strangerOf(world, targetonlyid) && !world.player(targetonlyid)) refuse(EC_NOONLYID);
  const place = rankOf(world, targetonlyid);
  // `rankOf` counts from 1 and gives less for somebody without a place. `list` counts the same
  // three places from 0 to 2.
  if (place < 1 || place > medals) refuse(EC_NORANK);
  // The limit holds for all thumbs a player gives in a day, whoever gets them.
  if (day.thumbs >= tables.constant(constants.CROSS_ARENA_THUMBS)) refuse(EC_NOTIME);
  day.thumbs++;
  const thumtime = addThumb(world, targetonlyid);
  // the list tells it too
  outdate(player);
  // The thanks go to the one who gives the thumb, not to the one who gets it.
  player.gain([{ type: ARENA_POINTS, value: tables.constant(constants.CROSS_ARENA_THANKS) }]);
  player.send("31.19", { thecode: EC_SUCC, targetonlyid, thumtime });
  dayNews.tell(player);
}

const list = snapshot((world: World) =>
  standings(world)
    .slice(0, listed)
    .map(({ role, value: point }, rank) => ({
      rank,
      botid: isRobot(role) ? role : 0,
      sinfo: summaryOf(world, role),
      thumnum: rank < medals ? thumbsOf(world, role) : 0,
      point,
    })),
);

/** What players ask of the arena, by the kind of the request. */
const answers: { readonly [querytype: number]: (player: Player, request: netData.pbQueryLeiTai) => void } = {
  [QT_UI]: tellState,
  // Chooses new opponents before telling them; QT_UI tells the state without choosing here.
  [QT_REFRESH](player) {
    offerRivals(player);
    tellRivals(player);
  },
  [QT_FIGHT]: (player, { parm1 }) => challenge(player, parm1),
  [QT_THUMB]: (player, { targetonlyid }) => giveThumb(player, targetonlyid),
  [QT_RANK]: player => player.send("31.17", { infos: list(player), histroyrank: bestOf(player) }),
  [QT_GETITEM]: (player, { parm1, parm2 }) => take(player, parm1, parm2),
  [QT_DAYBOX]: (player, { parm1 }) => claimBox(player, parm1),
};

/**
 * Runs on entering and at midnight, so a free card left from an earlier day is handed over whether
 * its owner was online or not. On the day of the challenge `clearOld` changes nothing.
 */
function greet(player: Player): void {
  clearOld(player);
  tellAll(player);
}

offerNextPhase(174, "跨服擂台", season);

/** Players of all servers meet with three teams each, on three days of the week. */
export const crossServerArena = feature({
  enter: greet,
  midnight: greet,
  newDay: season.advance,
  hears(player, { name }) {
    if (name === "levelUp") player.atEnd(tellNewcomer);
  },
  "31.3"(player, request) {
    if (!isAdmitted(player)) refuseBy("31.4", { thecode: pbLeiTaiUI.EC_NOFUNC });
    // Comes before the answer, so that what visitors have done is already in it.
    invite(player.world);
    // A kind that isn't in the table gets no answer.
    answers[request.querytype]?.(player, request);
  },
  "31.10"(player, { onlyid, fromType }) {
    // Without a display the code says so, and `fromType` goes back as it came in both cases.
    const display = displayOf(player.world, onlyid);
    const { EC_SUCC, EC_NOTGOT } = pbCrossDisplayInfo;
    player.send("31.9", { thecode: display ? EC_SUCC : EC_NOTGOT, display, fromType });
  },
});
