/*
 * Serves the hall of replays, in which fights are listed, watched, liked, shared and collected.
 * The one request 2.70 is led by its opttype to an entry of operations. Each of these finds its
 * fight and makes its checks before it counts or stores anything, and a failed check ends the
 * request with a 2.73. Likes are kept per player for a day and collections for good, while the
 * fights and their counters belong to the world. On entering, the player is told both lists.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { pbFightRecordOperate, pbFightRecordOptRet } from "#messages/codes";
import { findFight, holdFights } from "#server/battle/battles";
import { dailyRecord, feature, type Player, record, refuseBy, WealthType } from "#server/feature";
import { type Briefing, countOn, fightsOf, findBriefing, popularFights } from "../contests/briefings";
import { findGag, speak, TOO_FAST } from "../social/chat";
import { commentChannels } from "../social/comments";
import { gather } from "./spectators";

const { FROT_BRIEFING, FROT_REPLAY, FROT_THUMBUP, FROT_SHARE, FROT_COLLECT, FROT_CANCELCOLLECT } = pbFightRecordOperate;
const { EC_SUCC, EC_NOEXIST, EC_ETC, EC_NOTIMES, EC_TOOOFTEN, EC_CLIMIT, EC_ALREADYC, EC_NOCOLLECT, EC_THUMBEDUP } =
  pbFightRecordOptRet;

/** In place of a kind of fights: those that are liked most, and what a player has collected. */
const [POPULAR, COLLECTION] = [-1, -2];
/** A line of the chat that leads to a fight. */
const SHARED_FIGHT = 1;

type Request = netData.pbFightRecordOperate;

/** What the player has liked today, by the numbers of the fights. */
const liked = dailyRecord("likedFights", () => ({ fights: [] as number[] }));
/** The fights that the player has collected, the latest first; these are held. */
const collected = record("collectedFights", () => ({ fights: [] as number[] }));

/**
 * Repeats the request's own fields, so the client can tell which fight and which list the error is
 * about.
 */
const fail = ({ opttype, fightresulttype, recordindex }: Request, errcode: number): never =>
  refuseBy("2.73", { opttype, errcode, fightresulttype, recordindex });

/**
 * Also called just as a check, with the result unused, where a fight must exist before it is liked
 * or collected.
 */
const find = ({ world }: Player, request: Request): Briefing =>
  findBriefing(world, request.recordindex) ?? fail(request, EC_NOEXIST);

/** Tells that something was done with a fight, and how it stands now. */
const confirm = (player: Player, { opttype, fightresulttype, recordindex }: Request): void =>
  player.send("2.73", {
    opttype,
    errcode: EC_SUCC,
    fightresulttype,
    recordindex,
    briefinginfo: findBriefing(player.world, recordindex),
  });

/**
 * The wallet only mirrors the length of today's list. At midnight the list is new, so the same
 * call brings the value back to 0.
 */
function tellLikes(player: Player): void {
  const { fights } = liked.of(player);
  player.wallet.set(WealthType.VIDEO_LIKE, fights.length);
  player.send("2.74", { recordindexs: fights });
}

function tellCollection(player: Player): void {
  // A collected fight whose briefing is not found is skipped instead of leaving a gap.
  const infos = collected.of(player).fights.flatMap(fight => findBriefing(player.world, fight) ?? []);
  player.send("2.71", { fightresulttype: COLLECTION, infos });
}

/** What players do with fights, by the kind of the request. */
const operations: { readonly [opttype: number]: (player: Player, request: Request) => void } = {
  [FROT_BRIEFING](player, { fightresulttype }) {
    const { world } = player;
    const infos = fightresulttype === POPULAR ? popularFights(world) : fightsOf(world, fightresulttype);
    player.send("2.71", { fightresulttype, infos });
  },
  // Needs the whole record and not just the briefing, so it asks findFight. The view is counted
  // only once the record is there, and the record itself is the answer, without a confirmation.
  [FROT_REPLAY](player, request) {
    const { recordindex, forcereplay } = request;
    const fightrecord = findFight(player.world, recordindex) ?? fail(request, EC_NOEXIST);
    countOn(player.world, recordindex, "replays");
    player.send("2.72", { recordindex, playeronlyid: player.id, fightrecord, forcereplay });
  },
  [FROT_THUMBUP](player, request) {
    const { world } = player;
    const { recordindex } = request;
    const { fights } = liked.of(player);
    find(player, request);
    // Asked before the limit, so a second like for the same fight gets its own code even when the
    // day's likes are used up.
    if (fights.includes(recordindex)) fail(request, EC_THUMBEDUP);
    // With a limit of 10, the tenth like still finds 9 in the list and passes; the eleventh finds
    // 10 and fails.
    if (fights.length >= world.tables.constant(constants.DAILY_LIKES)) fail(request, EC_NOTIMES);
    fights.push(recordindex);
    // Counted before confirm, whose briefing should already show the new like.
    countOn(world, recordindex, "likes");
    confirm(player, request);
    tellLikes(player);
  },
  [FROT_SHARE](player, request) {
    const { recordindex, fightresulttype, chattype } = request;
    // The fight's own kind goes into the link when the briefing has one. The request may have come
    // from the popular list, whose -1 is no kind of fight.
    const { leftPlayer, rightPlayer, resulttype = fightresulttype } = find(player, request);
    const gag = findGag(player, chattype);
    if (gag) fail(request, gag === TOO_FAST ? EC_TOOOFTEN : EC_ETC);
    // comments have no links
    if (commentChannels.has(chattype)) fail(request, EC_ETC);
    // Counted only after the chat's objections, so a refused line doesn't raise the number of
    // shares.
    countOn(player.world, recordindex, "shares");
    speak(player, chattype, {
      szChatMsg: `录像馆${leftPlayer?.name}vs${rightPlayer?.name}`,
      chatspecialtype: SHARED_FIGHT,
      i64parm1: recordindex,
      i32parm1: resulttype,
    });
    confirm(player, request);
  },
  [FROT_COLLECT](player, request) {
    const { world } = player;
    const { recordindex } = request;
    const { fights } = collected.of(player);
    find(player, request);
    if (fights.includes(recordindex)) fail(request, EC_ALREADYC);
    if (fights.length >= world.tables.constant(constants.COLLECTED_FIGHTS)) fail(request, EC_CLIMIT);
    fights.unshift(recordindex);
    // Holding keeps the fight available after newer ones have pushed it out of the hall; without
    // it the collection would lose its entries.
    holdFights(world, [recordindex]);
    confirm(player, request);
  },
  [FROT_CANCELCOLLECT](player, request) {
    const { recordindex } = request;
    const { fights } = collected.of(player);
    // This check also protects the splice: for a missing number indexOf gives -1, and the last
    // fight in the list would be removed.
    if (!fights.includes(recordindex)) fail(request, EC_NOCOLLECT);
    fights.splice(fights.indexOf(recordindex), 1);
    // The second list names the fights to let go, the counterpart of the hold made when
    // collecting.
    holdFights(player.world, [], [recordindex]);
    confirm(player, request);
  },
};

/** The hall of replays, where everybody can watch, like, collect and share what was fought. */
export const replays = feature({
  enter(player) {
    // Does its work for the first player of the world and returns at once for later ones.
    gather(player.world);
    tellCollection(player);
    tellLikes(player);
  },
  midnight: tellLikes,
  "2.70": (player, request) => (operations[request.opttype] ?? ((_, one) => fail(one, EC_ETC)))(player, request),
});
