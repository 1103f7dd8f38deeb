import { PLACES } from "#client/gamePlay/rules/lineUps";
import type { Entry } from "../contests/entrants";
import type { Bout } from "../contests/Tournament";

// What the championship across servers tells, as its messages carry it. Of robots the client knows everything but the number.

/** The side that has won; this stands for none yet. */
export const UNDECIDED = 2;

/** Who somebody is in all these messages. */
const idOf = ({ role, robot }: Entry) => ({ ullOnlyId: role || robot, robot: robot > 0 });

/** A side in a list. */
function showSide(entry: Entry): netData.Body<netData.stCrsChampionSideInfo> {
  const { robot, headId, headframeid, level, name, array } = entry;
  return { ...idOf(entry), ...(robot ? {} : { headId, headframeid, lev: level, name, zhenfatype: array }) };
}

/** A side with its line-up, by positions. */
function showCamp({ role, robot, ...entry }: Entry): netData.Body<netData.stCrsChampionSideCamp> {
  if (robot) return { robot: true, playerinfo: { onlyid: robot } };
  const { name, headId, level, power, team, array } = entry;
  const fightobjs = Array.from({ length: PLACES }, (_, fightpos) => {
    const hero = team.find(({ value }) => value === fightpos);
    return { fightpos, cardid: hero?.type, cardlev: hero?.lev };
  });
  return { playerinfo: { onlyid: role, name, headid: headId, level, fightscore: power, fightobjs, zhenfatype: array } };
}

type Sides = readonly [Entry, Entry];

/** A pair of a bracket. */
export const showPair = (bout: Bout, [left, right]: Sides): netData.Body<netData.stCrsChampionGroupInfo> => ({
  battleTmpId: bout.id,
  winside: bout.winner ?? UNDECIDED,
  leftSide: showSide(left),
  rightSide: showSide(right),
});

/** A match in a list. */
export function showLog(bout: Bout, sides: Sides): netData.Body<netData.stCrsChampionLog> {
  const { stage, round, group, fight } = bout;
  return { ...showPair(bout, sides), stage, round: round + 1, group, fightId: fight };
}

/** A pair with both line-ups; `roundstage` is the part of its round that runs. */
export const showBriefing = (
  { id, stage, round, group, fight }: Bout,
  [left, right]: Sides,
  roundstage: number,
): netData.Body<netData.stCrsChampionBriefing> => ({
  battleTmpId: id,
  stage,
  round: round + 1,
  group,
  roundstage,
  fightId: fight,
  leftPlayer: showCamp(left),
  rightPlayer: showCamp(right),
});

/** A place of the ranking. */
export function showRank(entry: Entry, points: number): netData.Body<netData.stCrsChampionRank> {
  const { robot, headId, headframeid, power, name } = entry;
  return {
    ...idOf(entry),
    ...(robot ? {} : { headId, headframeid, scoreVal: power, szName: name }),
    nVal: points,
  };
}

/** A place of the podium. */
export const showTop = (
  { role, robot, bodyId, name }: Entry,
  worships: number,
): netData.Body<netData.stCrsChampionTop> => ({
  onlyId: role || robot,
  robot: robot > 0,
  bodyId,
  szName: name,
  nVal: worships,
});
