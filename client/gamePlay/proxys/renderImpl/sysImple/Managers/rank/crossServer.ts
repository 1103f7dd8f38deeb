/*
 * Turns three kinds of server answer into the one CrossRanking shape. Each reader numbers the rows
 * it got, then builds the figures for the first three places: guilds from the rows themselves,
 * players from the separate `top3` list, and the ladder from `top3` or a robot's template. Places
 * and figures are matched by index alone.
 */
import { findLadderRobot } from "../ladder/LadderRotTpl";
import type { ClanRow } from "./RankClanCell";
import type { RankRow } from "./RankRow";
import { RankType } from "./RankType";

/** A ranking across servers: its places, and how the first three look. */
export interface CrossRanking<Row = RankRow> {
  readonly places: readonly Row[];
  readonly tops: readonly (RankRow | undefined)[];
}

type Look = netData.stCrosssvrScoreValTop3Info;

const FIGURES = [0, 1, 2];

/**
 * The array order decides the rank: index 0 becomes rank 1. Object.assign writes into the received
 * rows instead of copying them, so the server's answer carries `type` and `rank` afterwards too.
 */
const number = <Row extends object>(rows: readonly Row[], type: number): (Row & { type: number; rank: number })[] =>
  rows.map((row, index) => Object.assign(row, { type, rank: index + 1 }));

/** A player as a figure; nobody without an id. */
const figureOf = (look: Look | undefined, szName: string, place: RankRow): RankRow | undefined => {
  if (!look?.onlyId) return undefined;
  const { onlyId: onlyid, bodyId, titleId } = look;
  return { type: place.type, rank: place.rank, szName, onlyid, bodyId, titleId };
};

/** Guilds are shown by their masters. */
export function readClans({ infos }: netData.stReturnCrossSvrClanRankData): CrossRanking<ClanRow> {
  const places = number(infos, RankType.CSCLAN);
  const tops = FIGURES.map(index => {
    // With fewer than three guilds the missing place becomes an empty object, bodyId falls to 0
    // and the figure is undefined, so `tops` still has three entries.
    const { baseInfo, bodyid: bodyId = 0, titleid, type, rank } = places[index] ?? {};
    return bodyId ? { type, rank, szName: baseInfo?.strClanMasterName, disInfo: { bodyId, titleid } } : undefined;
  });
  return { places, tops };
}

export function readPowers({ infos, top3 }: netData.stReturnCrossSvrScoreValRankData): CrossRanking {
  const places = number(infos, RankType.CSSCORE);
  // figureOf returns before it touches the place when there is no id, so a short `infos` does no
  // harm as long as `top3` is empty there too.
  return { places, tops: FIGURES.map(index => figureOf(top3[index], places[index]?.szName, places[index])) };
}

/** Some places of the ladder are taken by robots. */
export function readLadder({ simpleranks, top3 }: netData.stReturnCrossSvrTianTiRankData): CrossRanking {
  const places = number(simpleranks, RankType.CSLADDER);
  // Unlike the other readers this one walks the places, so two places give two tops, not three.
  const tops = places.slice(0, FIGURES.length).map((place, index) => {
    if (!place.botid) return figureOf(top3[index], place.name, place);
    const tpl = findLadderRobot(place.botid);
    // A robot without a template gives undefined, as an empty place does.
    return tpl && { type: place.type, rank: place.rank, tpl };
  });
  return { places, tops };
}
