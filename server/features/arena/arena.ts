/*
 * Answers what players ask of the arena and tells them how they stand there. Requests come as 16.6
 * and are handed on by querytype; the page offers opponents, a challenge is accepted only against
 * one of them, and its outcome is reckoned when the battle is settled, not here. Free challenges
 * are counted by the day, fights and chests by the season, points in the ranking. The page is also
 * sent on entering, at midnight and after a chest.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { RaceQueryType, stAnswerQueryWeek2Game, stQueryRaceInfoRet, stRaceQueryTargetRet } from "#messages/codes";
import { waitingKinds } from "#server/battle/battles";
import { dailyRecord, feature, type Player, placeOf, RankKind, refuseBy, seconds } from "#server/feature";
import { ARENA, entryOf, robotOf } from "../contests/entrants";
import { isOpen } from "../functions";
import { fillLineUp, membersOf } from "../heroes/formations";
import { showPlayer } from "../social/profiles";
import { BATTLE, logs, seasonOf, startChallenge } from "./fights";
import { isOffered, offerOpponents, showOpponents } from "./opponents";
import { endOfSeason, pointsOf, season } from "./season";
import { invite } from "./visitors";
import { tellRanking, worship } from "./worship";

const { RQT_UI, RQT_RANK, RQT_FIGHT, RQT_WEEK, ROT_LOG, ROT_WORSHIP } = RaceQueryType;

const today = dailyRecord("arenaToday", () => ({ free: 0 }));

/** Who knows how he stands; others hear it when the arena opens for them. */
const informed = new WeakSet<Player>();

const isAdmitted = (player: Player): boolean => isOpen(player, functions.ARENA);

/** Where the player stands, whom he can challenge, and what of his day and season he has used. */
function tellArena(player: Player): void {
  const { world, id } = player;
  // Nothing is sent, and the player isn't noted as informed, so that a later level-up tries again.
  if (!isAdmitted(player)) return;
  informed.add(player);
  const { fights, chest } = seasonOf(player);
  player.send("16.7", {
    thecode: stQueryRaceInfoRet.EC_SUCC,
    rankindex: placeOf(player, RankKind.ARENA) || -1,
    racepoint: pointsOf(world, id),
    weekprizeindex: chest,
    lefttime: endOfSeason(world) - seconds(),
    targets: showOpponents(player),
    fighttime: fights,
    dayfreetime: today.of(player).free,
  });
}

/**
 * Each refusal ends the method, so the checks stand before anything is spent, and the ticket is
 * taken last. A refused request costs neither a free challenge nor a ticket.
 */
function challenge(player: Player, { onlyid, parm1, name }: netData.stQueryRaceInfo): void {
  const { EC_SUCC, EC_NOFUNC, EC_NOPLAYER, EC_NOSTAT, EC_FIGHTING, EC_FORMATION } = stRaceQueryTargetRet;
  const refuse = (thecode: number): never => refuseBy("16.12", { thecode, targetname: name });
  const { world, bag } = player;
  // A request for a robot carries its botid in parm1: 7 becomes entrant -7.
  const rival = onlyid || -parm1;
  const day = today.of(player);
  if (!isAdmitted(player)) refuse(EC_NOFUNC);
  if (waitingKinds(player).includes(BATTLE)) refuse(EC_FIGHTING);
  if (!isOffered(player, rival) || !entryOf(world, rival)) refuse(EC_NOPLAYER);
  fillLineUp(player, ARENA);
  if (!membersOf(player, ARENA).length) refuse(EC_FORMATION);
  // With a limit of 5, free counts up from 0 to 5; from the sixth challenge of the day on, each
  // takes a ticket.
  if (day.free < world.tables.constant(constants.ARENA_CHALLENGES)) day.free++;
  else if (!bag.take(world.tables.constant(constants.ARENA_TICKET), 1)) refuse(EC_NOSTAT);
  const robot = robotOf(world, rival);
  player.send("16.12", {
    thecode: EC_SUCC,
    targetinfo: robot ? undefined : showPlayer(world.player(rival)!),
    targetname: entryOf(world, rival)!.name,
    targetonlyid: onlyid,
    botid: robot?.id,
  });
  startChallenge(player, rival);
}

/** Chests are claimed in their order, each after so many fights of the season. */
function claimChest(player: Player, index: number): void {
  const { EC_SUCC, EC_NOINDEX, EC_NOCONDITION, EC_ALREADY, EC_PRE } = stAnswerQueryWeek2Game;
  const refuse = (thecode: number): never => refuseBy("16.17", { thecode });
  const row = player.world.tables.get("mydb_jingjichangzhoujiangli_tbl").find(index) ?? refuse(EC_NOINDEX);
  const own = seasonOf(player);
  if (index <= own.chest) refuse(EC_ALREADY);
  // Somebody who has claimed chest 1 and asks for 3 hears of missing fights first, and of the
  // order only when he has enough.
  if (own.fights < row.number("次数")) refuse(EC_NOCONDITION);
  if (index > own.chest + 1) refuse(EC_PRE);
  own.chest = index;
  const things = row.pairs("奖励");
  player.gain(things);
  player.send("16.17", { thecode: EC_SUCC, items: player.asItems(things) });
  tellArena(player);
}

/** What players ask of the arena, by the kind of the request. */
const answers: { readonly [querytype: number]: (player: Player, request: netData.stQueryRaceInfo) => void } = {
  [RQT_UI](player) {
    // tellArena would stay silent; whoever asks gets an answer.
    if (!isAdmitted(player)) refuseBy("16.7", { thecode: stQueryRaceInfoRet.EC_FUNC });
    // Every opening of the page replaces the offers, so targets of an earlier page may be refused
    // afterwards.
    offerOpponents(player);
    tellArena(player);
  },
  [RQT_RANK]: tellRanking,
  [RQT_FIGHT]: challenge,
  [RQT_WEEK]: (player, { parm1 }) => claimChest(player, parm1),
  [ROT_LOG]: player => player.send("16.18", { infos: logs.of(player).fights }),
  [ROT_WORSHIP]: (player, { onlyid }) => worship(player, onlyid),
};

/** Players measure themselves with others, who needn't be there; a season is a week. */
export const arena = feature({
  enter(player) {
    invite(player.world);
    tellArena(player);
  },
  midnight: tellArena,
  newDay: season.advance,
  hears(player, { name }) {
    // Once the arena has opened for him, further level-ups send nothing.
    if (name === "levelUp" && !informed.has(player)) player.atEnd(tellArena);
  },
  shows: player => ({ simpleinfo: { rankpos: placeOf(player, RankKind.ARENA) } }),
  "16.6": (player, request) => answers[request.querytype]?.(player, request),
});
