import { functions } from "#client/gamePlay/rules/functions";
import { emTeamRaceRet, pbTeamRaceQueryCmd } from "#messages/codes";
import { answeredAs, feature, type Player, type Result, refuse, snapshot } from "#server/feature";
import { offerNextPhase } from "../contests/commands";
import { entryOf } from "../contests/entrants";
import { isOpen } from "../functions";
import { fight, match, matchAgain, reorder, take, tellBattles, tellLogs } from "./fights";
import { changes, refresh, search, showHall, tellInvitations, welcome } from "./hall";
import { LINE_UP, showMember } from "./messages";
import { rankOf, seasonOf, shareOf, standings } from "./points";
import { clock, isStrongEnough, tellPage } from "./season";

const { ET_MAIN, ET_TOP, ET_RECORD, ET_RANK, ET_TEAM, ET_REFRESH, ET_MATCH } = pbTeamRaceQueryCmd;
const { ET_FIGHT, ET_DETAIL, ET_LOCK, ET_RMATCH, ET_PRIZE } = pbTeamRaceQueryCmd;
const codes = emTeamRaceRet;

/** All requests and their results go by this id. */
const REQUEST = "31.140";

/** So many places are listed, and so many stand on the podium. */
const listed = 100;
const podium = 3;

/** What a request does. It answers by itself, or with what it returns. */
type Answer = (player: Player, request: netData.pbTeamRaceQueryCmd) => Result | void;

/** Refuses those who don't take part, and first of all plays what is due. */
function check(player: Player): void {
  clock.advance(player.world);
  if (!isOpen(player, functions.TEAM_ARENA)) refuse(codes.EC_FUNC);
  if (!isStrongEnough(player)) refuse(codes.EC_RACE_LIMIT);
}

/** For what belongs to a season that runs. */
const inSeason =
  (answer: Answer): Answer =>
  (player, request) =>
    clock.now(player.world) ? answer(player, request) : refuse(codes.EC_STATE_ERR);

const list = snapshot(world =>
  standings(world)
    .slice(0, listed)
    .map(entrant => showMember(world, entrant)),
);

function tellRanking(player: Player): void {
  const { world, id } = player;
  const place = rankOf(world, id);
  player.send("31.143", {
    rankInfo: list(player),
    myInfo: place ? showMember(world, id) : undefined,
    myRankPer: shareOf(place, standings(world).length),
  });
}

function tellPodium(player: Player): void {
  const { world } = player;
  const first = standings(world).slice(0, podium);
  player.send("31.142", {
    rankInfo: first.map(entrant => showMember(world, entrant)),
    bodyid: first.map(entrant => entryOf(world, entrant, LINE_UP)!.bodyId),
  });
}

/** Chests are claimed in their order, each after so many challenges of the season. */
function claimChest(player: Player): Result {
  const own = seasonOf(player);
  const isReady = (id: number, count: number): boolean => own.fights >= count && !(own.chests & (1 << id));
  const rows = player.world.tables.get("mydb_zuduicishujiangli_tbl").rows;
  const row = rows.find(one => isReady(one.number("编号"), one.number("次数"))) ?? refuse(codes.EC_PRIZE_LOG);
  own.chests |= 1 << row.number("编号");
  player.reward(row.pairs("奖励"));
  player.atEnd(tellPage);
  return codes.EC_PRIZE_SUCC;
}

/** What players ask for besides changes of their team, by the kind of the request. */
const answers: { readonly [eType: number]: Answer } = {
  [ET_MAIN]: tellPage,
  [ET_TOP]: tellPodium,
  [ET_RECORD]: tellLogs,
  [ET_RANK]: tellRanking,
  [ET_DETAIL]: tellBattles,
  [ET_TEAM]: inSeason(showHall),
  [ET_REFRESH]: inSeason(refresh),
  [ET_MATCH]: match,
  [ET_RMATCH]: matchAgain,
  [ET_LOCK]: take,
  [ET_FIGHT]: fight,
  [ET_PRIZE]: claimChest,
};

/** Tells a player about his season, and who wants him as a mate. */
function greet(player: Player): void {
  clock.advance(player.world);
  if (!isOpen(player, functions.TEAM_ARENA) || !isStrongEnough(player)) return;
  welcome(player);
  tellPage(player);
  if (seasonOf(player).invitations.length) tellInvitations(player);
}

/** Two players find each other and fight with robots at their side, week by week. */
export const teamArena = feature({
  newDay: clock.advance,
  enter: greet,
  midnight: greet,
  hears(player, { name }) {
    if (name === "levelUp") player.atEnd(greet);
  },
  [REQUEST](player, request) {
    check(player);
    const change = changes[request.eType];
    return (change ? inSeason(change) : answers[request.eType])?.(player, request);
  },
  "31.149": answeredAs(REQUEST, (player, order) => {
    check(player);
    reorder(player, order);
  }),
  "31.157": answeredAs(REQUEST, (player, { szName }) => {
    check(player);
    search(player, szName);
  }),
});

offerNextPhase(173, "组队竞技", clock);
