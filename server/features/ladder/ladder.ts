/*
 * Answers what players ask of the ladder: the page, challenges, further attempts, votes and shared
 * fights. A request 31.20 is led by its querytype through a table to its handler, while 31.33 goes
 * straight to sharing. Both kinds of challenge meet in one function that checks, spends an
 * attempt, has the fight and the places settled by contend, and pays the prize; the caller then
 * sends the result. A refusal ends the handler on the spot, so the checks stand before the first
 * change of state.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import {
  pbQueryTianTiFightRet,
  pbQueryTianti,
  pbTianTiBuyTimeRet,
  pbTianTiThumbRet,
  pbTiantiShareRec,
  pbTiantiShareRecRet,
  pbTiantiUI,
} from "#messages/codes";
import { dailyRecord, feature, type Player, record, refuseBy, seconds, tries, WealthType } from "#server/feature";
import { type Entrant, entryOf, lineUpFor } from "../contests/entrants";
import { isOpen } from "../functions";
import { Guild } from "../guild/Guild";
import { membersOf } from "../heroes/formations";
import { looksOf } from "../settings";
import { hasBlocked } from "../social/blocks";
import { BATTLE, contend, LINE_UP, logsOf, tellLogs, tellMissed } from "./fights";
import { heroesOf, placeOn } from "./places";
import { offeredTo, offerRivals, showHeroes, showPlaces, showRivals } from "./rivals";
import { bestOf, isAdmitted, leftOf, season, votes } from "./season";
import { invite } from "./visitors";

/** What a challenge brings. */
const prizes = {
  won: [
    { type: 701_014, value: 40 },
    { type: 701_001, value: 16_000 },
  ],
  lost: [
    { type: 701_014, value: 15 },
    { type: 701_001, value: 6_000 },
  ],
};

const challenges = tries("ladder", {
  free: ({ world: { tables } }) => tables.constant(constants.LADDER_CHALLENGES),
  buys: ({ world: { tables } }) => tables.constant(constants.LADDER_BUYS),
  // What was already bought today raises the price, up to a ceiling. With a base of 50 and a raise
  // of 25 the first three cost 50, 75 and 100.
  price: ({ world: { tables } }, bought) =>
    Math.min(
      tables.constant(constants.LADDER_PRICE) + tables.constant(constants.LADDER_RAISE) * bought,
      tables.constant(constants.LADDER_MOST_PRICE),
    ),
});
const votedToday = dailyRecord("ladderVoted", () => ({ count: 0 }));

const isReady = (player: Player): boolean => isOpen(player, functions.LADDER);

// ---- what players hear

function showCounts(player: Player): netData.Body<netData.pbTiantiTimeUpdate> {
  const { tables } = player.world;
  // Attempts that were bought raise the maximum instead of lowering what is used: after 5 free
  // fights and 3 purchases the client sees 5 of 8.
  const { used, bought } = challenges.today(player);
  return {
    votetime: votedToday.of(player).count,
    votemaxtime: tables.constant(constants.LADDER_VOTES),
    fighttime: used,
    fightmaxtime: tables.constant(constants.LADDER_CHALLENGES) + bought,
    fightbuytime: bought,
    fightbuymaxtime: tables.constant(constants.LADDER_BUYS),
    point: player.wallet.get(WealthType.LADDER_SCORE),
    gradetoprank: bestOf(player).ladder,
  };
}

const tellCounts = (player: Player): void => player.send("31.22", showCounts(player));

function tellBest(player: Player): void {
  const { arena, ladder } = bestOf(player);
  player.send("31.32", { racerank: arena, tiantirank: ladder, playeronlyid: player.id });
}

/** Who knows how he stands; others hear it when the ladder opens for them. */
const informed = new WeakSet<Player>();

/**
 * Runs on entering, at midnight when the daily counts begin anew, and after a level up that may
 * open the ladder. While it is closed the player is not marked as informed, so his next level up
 * tries again.
 */
function tellLadder(player: Player): void {
  if (!isReady(player)) return;
  informed.add(player);
  invite(player.world);
  tellBest(player);
  tellCounts(player);
  tellLogs(player);
  tellMissed(player);
}

/**
 * Opening the page again shows the same rivals, since new ones are sought only when none are
 * stored, after a fight or on a refresh.
 */
function tellPage(player: Player): void {
  const { world, id } = player;
  if (!isReady(player)) refuseBy("31.21", { thecode: pbTiantiUI.EC_NOFUNC });
  invite(world);
  // what the first three have fought since then
  tellLogs(player);
  const { arena, ladder } = bestOf(player);
  player.send("31.21", {
    thecode: pbTiantiUI.EC_SUCC,
    timeupdate: showCounts(player),
    myrank: placeOn(world, id),
    heros: showHeroes(world),
    simpleranks: showPlaces(player),
    leftsecs: leftOf(world),
    onlyid: id,
    targets: showRivals(player),
    topracerank: arena,
    topttrank: ladder,
  });
}

// ---- challenges

const { EC_SUCC, EC_MISMATCH, EC_NODATA, EC_NOTIME, EC_NOFUNC, EC_FORMATION, EC_QUICKSUCC } = pbQueryTianTiFightRet;

/**
 * The return type never lets callers use this behind ?? and tells the compiler that nothing after
 * it runs.
 */
function refuseFight(thecode: number): never {
  return refuseBy("31.23", { thecode });
}

/** Lets the player fight, and gives what that brings. */
function fight(player: Player, rival: Entrant) {
  const { world, id } = player;
  if (!isReady(player) || !isAdmitted(player)) refuseFight(EC_NOFUNC);
  // Has to come before the attempt is used, so that an empty line-up costs nothing.
  if (!membersOf(player, lineUpFor(player, LINE_UP)).length) refuseFight(EC_FORMATION);
  // This check also spends the attempt, which is why it is the last one. From here on the fight
  // takes place, won or lost.
  if (!challenges.use(player)) refuseFight(EC_NOTIME);
  const contest = contend(world, [id, rival]);
  const things = contest.win ? prizes.won : prizes.lost;
  // Paid before the counts are sent, because these carry the ladder score from the wallet.
  player.gain(things);
  player.did("fought", 1, { type: BATTLE });
  // The old offers belonged to the place before the fight. They are replaced after a defeat too,
  // so a rival has to be offered again before he can be challenged again.
  offerRivals(player);
  tellCounts(player);
  tellLogs(player);
  return { ...contest, prizeitem: player.asItems(things) };
}

function challenge(player: Player, { parm1: place, parm2: robot, parm3: role }: netData.pbQueryTianti): void {
  const { world } = player;
  // On the ladder robots have negative ids: a request with robot 7 and no role means the entrant
  // -7.
  const rival = role || -robot;
  // Both the offer and the place must still hold. If the page showed the rival on place 40 and he
  // has since climbed to 38, the player is refused instead of fighting for a place he did not see.
  if (!offeredTo(player).includes(rival) || placeOn(world, rival) !== place) refuseFight(EC_MISMATCH);
  const { level } = entryOf(world, rival, LINE_UP)!;
  const { record, before, after, prizeitem } = fight(player, rival);
  player.send("31.23", {
    thecode: EC_SUCC,
    targetbotid: robot,
    targetonlyid: role,
    targetrank: place,
    myoldrank: before[0],
    mynewrank: after[0],
    targetoldrank: before[1],
    targetnewrank: after[1],
    prizeitem,
    fightresult: record,
    targetLevel: level,
  });
}

/**
 * Challenges the weakest of those who are offered. What that brings is told first, since it covers the button before another
 * tap comes; the page that stays open shows the new places.
 */
function challengeQuickly(player: Player): void {
  const { world } = player;
  const rivals = offeredTo(player).map(entrant => ({ entrant, power: entryOf(world, entrant, LINE_UP)!.power }));
  // Sorts the new array made by map, so the stored offers keep their order. The weakest goes by
  // power, which need not be the one who stands lowest.
  const [weakest] = rivals.sort((one, other) => one.power - other.power);
  // With nobody on offer the refusal comes while the arguments are worked out, before an attempt
  // is spent. No place is compared here, since the server itself has just chosen the rival.
  const { prizeitem } = fight(player, weakest?.entrant ?? refuseFight(EC_NODATA));
  player.send("31.23", { thecode: EC_QUICKSUCC, prizeitem });
  tellPage(player);
}

function buyChallenge(player: Player): void {
  const refuse = (thecode: number): never => refuseBy("31.30", { thecode });
  if (!isReady(player) || !isAdmitted(player)) refuse(pbTianTiBuyTimeRet.EC_ETC);
  // Both handlers end the request by refusing, so the success below is reached only when the
  // purchase went through.
  challenges.buy(player, {
    soldOut: () => refuse(pbTianTiBuyTimeRet.EC_NO),
    tooDear: () => refuse(pbTianTiBuyTimeRet.EC_NOYB),
  });
  player.send("31.30", { thecode: pbTianTiBuyTimeRet.EC_SUCC });
  tellCounts(player);
}

// ---- votes

function vote(player: Player, targetonlyid: number): void {
  const refuse = (thecode: number): never => refuseBy("31.31", { thecode, targetonlyid });
  const { world } = player;
  const today = votedToday.of(player);
  if (!isReady(player)) refuse(pbTianTiThumbRet.EC_ETC);
  // Only players among the first three can be voted for; a robot who has climbed there is not in
  // this list. Voting for oneself is not ruled out.
  if (!heroesOf(world).some(({ entrant }) => entrant === targetonlyid)) refuse(pbTianTiThumbRet.EC_NODATA);
  if (today.count >= world.tables.constant(constants.LADDER_VOTES)) refuse(pbTianTiThumbRet.EC_NOTIME);
  today.count++;
  const all = votes.of(world);
  // Votes belong to the entrant, not to the place, so they move with him. This votetime is what
  // the target has received in all, whereas the one in 31.22 counts what the voter has used today.
  const votetime = (all[targetonlyid] = (all[targetonlyid] ?? 0) + 1);
  player.send("31.31", { thecode: pbTianTiThumbRet.EC_SUCC, targetonlyid, votetime });
  tellCounts(player);
  player.send("31.36", { heros: showHeroes(world) });
}

// ---- shared fights

const sharingPause = 10;
const shared = record("ladderShared", () => ({ last: 0 }));

function share(player: Player, { fightid, onlyid, sharetype }: netData.pbTiantiShareRec): void {
  const { ST_CLAN, ST_PLAYER, ST_WORLD, ST_CROSSSVR } = pbTiantiShareRec;
  const { world } = player;
  const refuse = (thecode: number): never => refuseBy("31.34", { thecode });
  // Only fights in the player's own list can be shared. One that has dropped out of it is refused
  // like an unknown id.
  const rec = logsOf(player).find(({ recordid }) => recordid === fightid) ?? refuse(pbTiantiShareRecRet.EC_NOREC);
  const guild = Guild.of(player);
  // Functions, so that only the kind that was asked for is looked up. As plain values, the refusal
  // for a missing guild would also hit a player who shares with a friend.
  const receivers: { readonly [sharetype: number]: () => readonly Player[] } = {
    [ST_CLAN]: () => guild?.present() ?? refuse(pbTiantiShareRecRet.EC_NOCLAN),
    [ST_PLAYER]() {
      const friend = world.online.find(({ id }) => id === onlyid) ?? refuse(pbTiantiShareRecRet.EC_NOPLAYER);
      // With a single receiver the sender is told that he is blocked. In a larger group the
      // blocking players are left out silently further below.
      return hasBlocked(friend, player.id) ? refuse(pbTiantiShareRecRet.EC_BLOCKED) : [friend];
    },
    [ST_WORLD]: () => world.online,
    [ST_CROSSSVR]: () => world.online,
  };
  // An unknown sharetype finds no entry and gets a function that refuses.
  const hearers = (receivers[sharetype] ?? (() => refuse(pbTiantiShareRecRet.EC_ETC)))();
  // Checked after the receivers, so a share that reaches nobody for one of those reasons does not
  // start the pause. After a share at second 100, second 109 is refused and 110 is allowed.
  if (seconds() < shared.of(player).last + sharingPause) refuse(pbTiantiShareRecRet.EC_TOOQUICK);
  shared.of(player).last = seconds();
  const { headId, headframeid } = looksOf(player);
  const listening = hearers.filter(hearer => !hasBlocked(hearer, player.id));
  world.sendToAll(listening, "31.35", {
    srcplayeronlyid: player.id,
    srcname: player.role.name,
    headid: headId,
    srclev: player.level,
    sharetype,
    clanpower: guild?.members.find(({ role }) => role === player.id)?.rank,
    rec,
    srcheadframeid: headframeid,
  });
  player.send("31.34", { thecode: pbTiantiShareRecRet.EC_SUCC });
}

/** What players do on the ladder, by the kind of the request. */
const answers: { readonly [querytype: number]: (player: Player, request: netData.pbQueryTianti) => void } = {
  [pbQueryTianti.QT_UI]: tellPage,
  [pbQueryTianti.QT_FIGHT]: challenge,
  // Takes neither an attempt nor money, and a player to whom the ladder is closed gets no answer.
  // The rivals must be replaced before they are shown, as only those stored last can be
  // challenged.
  [pbQueryTianti.QT_REFRESH](player) {
    if (!isReady(player)) return;
    offerRivals(player);
    player.send("31.26", { targets: showRivals(player), onlyid: player.id });
  },
  [pbQueryTianti.QT_BUYTIME]: buyChallenge,
  [pbQueryTianti.QT_VOTE]: (player, { parm3 }) => vote(player, parm3),
  [pbQueryTianti.QT_QUICKFIGHT]: challengeQuickly,
};

/** A ranking of the players of all servers, in which who beats somebody above him takes his place. A season is a week. */
export const ladder = feature({
  enter: tellLadder,
  midnight: tellLadder,
  newDay: season.advance,
  hears(player, { name }) {
    // Once informed, a player is not told everything again with each level. The telling waits for
    // atEnd, and tellLadder itself checks whether the new level has opened the ladder.
    if (name === "levelUp" && !informed.has(player)) player.atEnd(tellLadder);
    // The best arena place travels in the ladder's message 31.32, so an arena fight has to send it
    // afresh.
    if (name === "arenaFight" && informed.has(player)) tellBest(player);
  },
  "31.20": (player, request) => answers[request.querytype]?.(player, request),
  "31.33": share,
});
