/*
 * Connects the kings' road to the server: it routes requests by their eType to duels, records and
 * the season, and handles purchases and first prizes itself. The clock is advanced before a
 * request or greeting is dealt with, so that both see the season that runs now. Handlers either
 * send their own message or return a result code.
 */
import { emDuanweiRet as codes, stReturnDuanweiUIData } from "#messages/codes";
import { answeredAs, feature, type Player, type Result, refuse } from "#server/feature";
import { offerNextPhase } from "../contests/commands";
import { fight, match, tellDuel, tellDuels, tellWaiting } from "./duels";
import { shareRecord, tellLeaders, tellRecord } from "./records";
import { roadOf, tiersOf } from "./roads";
import { clock, isAdmitted, isLimitedByVip, matches, tellChanges, tellSummary } from "./season";

const { UI_MAIN, UI_MATCH, UI_BATTLE, UI_BUY, UI_FIRST_PRIZE, UI_SEASON_LOG } = stReturnDuanweiUIData;
const { UI_BATTLE_P_LOG, UI_BATTLE_M_LOG, UI_BATTLE_BRIEFING, UI_TOPRANK, UI_SHARE, UI_DOSHARE } =
  stReturnDuanweiUIData;

type Answer = (player: Player, request: netData.stReturnDuanweiUIData) => Result | void;

function buyMatch(player: Player): Result {
  // Both callbacks refuse, so the success below is reached only after a purchase. The code for
  // sold out depends on whether a higher VIP level would allow more.
  matches.buy(player, {
    soldOut: () => refuse(isLimitedByVip(player) ? codes.EC_BUY_VIP : codes.EC_NORE_BUY),
    tooDear: () => refuse(codes.EC_RES),
  });
  return { code: codes.EC_BUY_SUCC, parm1: matches.today(player).bought };
}

/** The prizes of tiers are claimed one by one, the lowest first. */
function claimFirstPrize(player: Player): Result {
  const road = roadOf(player);
  // With claimed 1 and tier 3 this leaves tiers 2 and 3. Tiers without a first prize are skipped,
  // and claimed then jumps to the tier found.
  const tiers = tiersOf(player.world).slice(road.claimed, road.standing.tier);
  const tier = tiers.find(row => row.pairs("首达奖励").length) ?? refuse(codes.EC_FIRST);
  const things = tier.pairs("首达奖励");
  road.claimed = tier.number("段位ID");
  player.reward(things);
  player.send("31.76", { ullOnlyId: player.id, firstPrize: road.claimed, prizes: player.asItems(things) });
  return codes.EC_FIRST_SUCC;
}

const answers: { readonly [eType: number]: Answer } = {
  [UI_MAIN]: tellSummary,
  [UI_MATCH]: match,
  [UI_BATTLE]: fight,
  [UI_BUY]: buyMatch,
  [UI_FIRST_PRIZE]: claimFirstPrize,
  // Gives the player's own record whatever id the request names; UI_SHARE is the one that takes an
  // id.
  [UI_SEASON_LOG]: (player, { parm }) => tellRecord(player, player.id, parm),
  [UI_BATTLE_P_LOG]: player => tellDuels(player, false),
  [UI_BATTLE_M_LOG]: player => tellDuels(player, true),
  [UI_BATTLE_BRIEFING]: (player, { parm }) => tellDuel(player, parm),
  [UI_TOPRANK]: (player, { parm }) => tellLeaders(player, parm),
  [UI_SHARE]: (player, { parm, tarUllonlyId }) => tellRecord(player, tarUllonlyId, parm),
  [UI_DOSHARE]: (player, { parm }) => shareRecord(player, parm),
};

/** Tells a player how the season stands; the dot at the entrance and records in the chat need it. */
function greet(player: Player): void {
  clock.advance(player.world);
  if (isAdmitted(player)) tellSummary(player);
}

/** Players climb from tier to tier, each against opponents of his own. */
export const kingsRoad = feature({
  newDay: clock.advance,
  enter(player) {
    greet(player);
    // Only on entering, not at midnight: a client that comes back has to learn again who waits for
    // him.
    if (isAdmitted(player)) tellWaiting(player);
  },
  midnight: greet,
  hears(player, { name }) {
    if (name === "levelUp") player.atEnd(tellChanges);
  },
  "31.71": answeredAs("31.72", (player, request) => {
    clock.advance(player.world);
    if (!isAdmitted(player)) refuse(codes.EC_FUNC);
    // An eType without an entry gives no result and causes no error.
    return answers[request.eType]?.(player, request);
  }),
});

offerNextPhase(176, "王者之路", clock);
