import { readPairs } from "#client/game/resource/format/lists";
import { CHAPTER, type MatchStage, matchStage, placeInEdition, STAGES } from "#client/gamePlay/rules/matchThree";
import { asItem, clearRanking, feature, type Player, RankKind, rank, WealthType } from "#server/feature";
import { pass, tellPasses } from "../passes";
import { findRuns } from "./calendar";
import { activityKind } from "./kinds";
import { tellChange } from "./news";
import { linesOf, Part } from "./Part";

const FAMILY = 42;
const PASS_FAMILY = 43;
const PASS = 10;
/** No game brings so many times what three stars ask for. */
const MOST = 5;

/** How far a player is with a stage. */
interface Played {
  star: number;
  score: number;
}

interface Stages {
  stages: Record<number, Played>;
}

const starsOf = ({ kept }: Part<Stages>, stage: number): number => kept.stages[stage]?.star ?? 0;

const allStars = ({ kept }: Part<Stages>): number =>
  Object.values(kept.stages).reduce((sum, { star }) => sum + star, 0);

/** The stages of the edition that its first line names. */
function stagesOf({ player: { world }, run }: Part<Stages>): MatchStage[] {
  const edition = linesOf(world, run.row.mainID)[0]?.param3;
  const stages = world.tables.get("mydb_yuansudazhansanxiao_tbl").as(matchStage);
  return stages.filter(({ ver }) => ver === edition);
}

/** The boards of the match-3 event. Each line is the chest of a chapter, for a star in each of its stages. */
const boards = activityKind<Stages>({
  tabs: [[FAMILY, FAMILY]],
  start: () => ({ stages: {} }),
  reaches(part, { subID }) {
    const own = stagesOf(part).filter(({ chapter }) => chapter === subID);
    return own.length === CHAPTER && own.every(({ id }) => starsOf(part, id) > 0);
  },
  staysReached: true,
  tell: tellStages,
  ends(world) {
    for (let stage = 1; stage <= STAGES; stage++) clearRanking(world, RankKind.MATCH_STAGES + stage);
  },
});

function tellStages(part: Part<Stages>): void {
  const played = Object.entries(part.kept.stages);
  part.player.send("28.135", {
    maxindex: Math.max(0, ...played.map(([stage]) => Number(stage))),
    allstar: allStars(part),
    star: played.map(([index, state]) => ({ index: Number(index), ...state, firstprize: state.star > 0 })),
  });
}

// its rewards stand in the table of passes
activityKind({ tabs: [[PASS_FAMILY, PASS_FAMILY]], tell: ({ player }) => player.atEnd(tellPasses) });

pass({
  type: PASS,
  points: WealthType.MATCH_STARS,
  stage({ world }) {
    const run = findRuns(world).find(({ row }) => row.type === PASS_FAMILY);
    return run && { step: 1, begin: run.begin, end: run.begin + run.row.stayTime };
  },
});

/** Keeps a score; gives its stars, and the things of a first victory. */
function keep(part: Part<Stages>, stage: MatchStage, score: number) {
  const { player, kept } = part;
  const star = [stage.goal1, stage.goal2, stage.goal3].filter(goal => score >= goal).length;
  const best = kept.stages[stage.id] ?? { star: 0, score: 0 };
  const prizes = star && !best.star ? readPairs(stage.rwds) : [];
  kept.stages[stage.id] = { star: Math.max(star, best.star), score: Math.max(score, best.score) };
  player.gain(prizes);
  player.wallet.set(WealthType.MATCH_STARS, allStars(part));
  rank(player, RankKind.MATCH_STAGES + placeInEdition(stage.id), kept.stages[stage.id].score);
  tellChange(part);
  return { star, prizes: prizes.map(asItem) };
}

/** The stage that a player says he has played, if he can. */
function findOpen(player: Player, index: number): { part: Part<Stages>; stage: MatchStage } | undefined {
  const part = Part.in(player, boards);
  const stages = part?.isOpen ? stagesOf(part) : [];
  const place = stages.findIndex(({ id }) => id === index);
  const isOpen = place === 0 || (place > 0 && starsOf(part!, stages[place - 1].id) > 0);
  return isOpen ? { part: part!, stage: stages[place] } : undefined;
}

/**
 * The match-3 event is played on the client, which tells the score of each game. It waits for an answer, so whoever plays what
 * isn't open, or not any more, is told that it has brought nothing.
 */
export const matchThree = feature({
  "28.135"(player, { index, score }) {
    const found = score >= 0 ? findOpen(player, index) : undefined;
    if (!found) return player.send("28.136", { index, score: Math.max(0, score), star: 0 });
    const counted = Math.min(score, MOST * found.stage.goal3);
    player.send("28.136", { index, score: counted, ...keep(found.part, found.stage, counted) });
  },
});
