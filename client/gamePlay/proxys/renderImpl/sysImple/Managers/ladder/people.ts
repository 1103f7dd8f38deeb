/*
 * Fills in ladder entries that belong to robots. An entry without an onlyid is looked up by its
 * botid, and the robot's template then supplies name, looks, level and fight score; other entries
 * pass through as they came. Rivals go through the same step, get the robot's cards and formation
 * as well, and end up sorted by rank.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { findLadderRobot } from "./LadderRotTpl";

type Robot = NonNullable<ReturnType<typeof findLadderRobot>>;

/** A place of the ladder. Of robots the server only tells the number. */
export interface Ranked extends netData.pbSimpleRankInfo {
  robot?: Robot;
}

/** Somebody who can be challenged. */
export interface Rival extends netData.pbSimpleRankInfoEx {
  basemsg: Ranked;
}

const robotOf = ({ onlyid, botid }: netData.pbSimpleRankInfo) => (onlyid ? undefined : findLadderRobot(botid));

export function readRanked(entry: netData.pbSimpleRankInfo): Ranked {
  const robot = robotOf(entry);
  if (!robot) return entry;
  const { name, sex, lev, cp: fightscore, body: bodyid } = robot;
  return { ...entry, robot, name, sex, lev, fightscore, bodyid };
}

/** Rivals by their places, the best first. */
export const readRivals = (targets: readonly netData.pbSimpleRankInfoEx[]): Rival[] =>
  targets.map(readRival).sort((one, other) => one.basemsg.rank - other.basemsg.rank);

function readRival(target: netData.pbSimpleRankInfoEx): Rival {
  const basemsg = readRanked(target.basemsg!);
  const { robot } = basemsg;
  if (!robot) return { ...target, basemsg };
  const cards: netData.stBaseItemInfo[] = [];
  // The pair's value is the index and its type the item: type 501 with value 2 lands in cards[2],
  // so positions that no pair names stay empty.
  for (const { type: itemid, value } of readPairs(robot.card)) cards[value] = { itemid, itemcount: 0 };
  return { ...target, basemsg, cards, zhenfatype: robot.zhenfatype, zhenfalev: robot.zhenfalev };
}
