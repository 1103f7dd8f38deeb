import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { pbClNoticeVersusInfo, pbClQueryGetBetCoin } from "#messages/codes";
import { type Player, RankKind, ranking, record, seconds, WealthType, type World } from "#server/feature";
import { season } from "../arena/season";
import { bets } from "../contests/bets";
import { offerNextPhase } from "../contests/commands";
import { comments } from "../contests/comments";
import { entryOf } from "../contests/entrants";
import { podium } from "../contests/podium";
import { rewardAll } from "../contests/prizes";
import { type Bout, Part, type Standing, Tournament } from "../contests/Tournament";
import { inWeek, type Phase } from "../contests/timetable";
import { isOpen } from "../functions";
import { Stage, showBet, showBout, showEntry } from "./messages";

const { ENT_JOIN, ENT_BET } = pbClNoticeVersusInfo;

/** So many of the arena take part. */
const entrants = 128;
/** Day and hour of each week at which it opens. */
const [DAY, HOUR] = [2, 21];
export const LINE_UP = 2;

export const championBets = bets({
  name: "championBets",
  wealth: WealthType.JJ_POINTS,
  rate: constants.CHAMPIONSHIP_RATE,
  limit: constants.MOST_STAKE,
});
export const worships = podium("championWorships");
/** How the last championship has ended, and which one each player has heard of. */
const results = record("championResults", () => ({ start: 0, first: [] as ReturnType<typeof showEntry>[] }));
const heard = record("championResultsHeard", () => ({ start: 0 }));

/** The championship: each week those who stand highest in the arena, who need do nothing for it. */
export const contest = new Tournament({
  name: "championship",
  startOf: (world, week) => inWeek(world, week, DAY, HOUR),
  enlist(world) {
    // robots stand in the arena from the beginning of its season on
    season.advance(world);
    worships.clear(world);
    remarks.clear(world);
    return ranking(world, RankKind.ARENA, entrants).map(({ role }) => role);
  },
  knockout: { [Stage.LAST_32]: { groups: 4, size: 8 }, [Stage.LAST_4]: { groups: 1, size: 4 } },
  ground: 19_013,
  lineUp: LINE_UP,
  bets: championBets,
  // the hall of replays counts the stages from the end
  listed: { kind: 9, stageOf: stage => (stage === Stage.LAST_4 ? 1 : 2) },
  begun(world, phase) {
    const isNew = phase.stage === Stage.SELECTION && !phase.round && phase.part === Part.PREPARATION;
    for (const player of world.online) {
      if (isNew) tellOpening(player);
      tellPhase(player, phase);
      const own = contest.currentOf(world, player.id);
      if (own && phase.part === Part.PREPARATION) tellBout(player, ENT_JOIN, own);
      if (phase.part === Part.BETTING) tellOffer(player);
    }
  },
  crowded(world, bout) {
    world.sendToAll(world.online, "16.45", showPopularity(world, bout));
    remarks.remark(
      world,
      contest.entriesOf(world, bout).map(({ name }) => name),
    );
  },
  decided(world, { stage: period, round }, bouts, settled) {
    const results = bouts.map(({ id, winner, rounds }) => ({ fightid: id, winside: winner, roundnum: rounds }));
    world.sendToAll(world.online, "16.59", { period, round, results });
    for (const { player, bet } of settled) {
      const curbetcoin = coinsOf(player);
      player.send("16.60", { curbetcoin, betInfo: showBet(contest.find(world, bet.match)!, bet) });
    }
  },
  ended(world) {
    const standings = contest.standings(world);
    const first = standings.slice(0, 3).map(standing => showStanding(world, standing));
    Object.assign(results.of(world), { start: contest.startOf(world), first });
    rewardAll(world, {
      entrants: standings.map(({ entrant }) => entrant),
      table: "mydb_guanjunsaijiangli_tbl_utf8",
      title: "冠军赛奖励",
      text: "本届冠军赛已结束，您最终位列第{place}名，这是您的奖励。",
    });
    for (const player of world.online) {
      tellOpening(player);
      tellResults(player);
    }
  },
});

export const remarks = comments("championComments", 21, ({ world }) => contest.phase(world) !== undefined);

offerNextPhase(171, "冠军赛", contest.clock);

export const isAdmitted = (player: Player): boolean => isOpen(player, functions.CHAPIONSHIP);

export const coinsOf = ({ wallet }: Player): number => wallet.get(WealthType.JJ_POINTS);

// ---- what players hear

export const show = (world: World, bout: Bout) => showBout(bout, contest.entriesOf(world, bout));

/** A place of the ranking; each victory counts. */
export const showStanding = (world: World, { entrant, selected, survived }: Standing) =>
  showEntry(
    entryOf(world, entrant, LINE_UP)!,
    (selected + survived) * world.tables.constant(constants.CHAMPIONSHIP_WIN),
  );

/** Whether the contest runs. The page stays closed while the opening lies ahead, so the opening is that of the contest that runs. */
export function tellOpening(player: Player): void {
  const { world, id } = player;
  const open = contest.phase(world) !== undefined;
  const nextopentime = open ? contest.startOf(world) : contest.clock.nextStart(world);
  player.send("16.54", { open, isjoin: open && contest.currentOf(world, id) !== undefined, nextopentime });
}

export function tellPhase(player: Player, { stage, round, part, to }: Phase): void {
  player.send("16.49", {
    clperiod: stage,
    roundindex: round,
    roundperiod: part,
    nextroundperiodtime: Math.max(to, seconds() + 1),
    isjoin: contest.currentOf(player.world, player.id) !== undefined,
  });
}

export const tellBout = (player: Player, noticetype: number, bout: Bout): void =>
  player.send("16.53", { noticetype, versusInfo: show(player.world, bout) });

export function showPopularity(world: World, bout: Bout): netData.Body<netData.pbCLPopularity> {
  const [attackersideval, enemysideval] = contest.coinsOn(world, bout);
  return { fightid: bout.id, attackersideval, enemysideval };
}

const tellCoins = (player: Player): void =>
  player.sendResult("16.55", { code: pbClQueryGetBetCoin.EC_SUCC, parm1: coinsOf(player) });

/** Gives the free coins of the bout that is offered to a player who may bet, once. Nobody asks for them. */
export function joinBets(player: Player): void {
  if (isAdmitted(player) && championBets.grant(player)) tellCoins(player);
}

/** The bout that was offered last. */
export function tellOffer(player: Player): void {
  const { world } = player;
  const bout = contest.offered(world);
  if (!bout) return;
  tellBout(player, ENT_BET, bout);
  joinBets(player);
  // without this result the client takes each bet for one on an older bout
  tellCoins(player);
  player.send("16.45", showPopularity(world, bout));
}

/** The first three of the last championship, once. */
export function tellResults(player: Player): void {
  const { start, first } = results.seenOf(player.world);
  if (!start || heard.seenOf(player).start === start || !isAdmitted(player)) return;
  heard.of(player).start = start;
  player.send("16.48", { starttime: start, topthree: first });
}
