import { world } from "#client/game/acg/logic/world";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Picture } from "#engine/Picture";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";

type Robot = RowIn<"mydb_zuduijiqiren_tbl_utf8">;

/** Robots are of no server. */
const NO_SERVER = -1;
/** Their portraits have the plain frame. */
const PLAIN = 0;

/** Somebody who takes part, as screens show him. */
export interface Person {
  isRobot: boolean;
  name: string;
  level: number;
  /** The file of his portrait, and its frame. */
  icon?: string;
  frame: number;
  points: number;
  /** Combat power. */
  power: number;
  /** His place in the ranking, 0 for none. */
  rank: number;
}

/** The row of a robot by its number, which some messages carry below 0. */
export const findRobot = (id: number): Robot | undefined =>
  QueryTools.findTpl(Math.abs(id), "mydb_zuduijiqiren_tbl_utf8");

export const isMe = ({ onlyId, svrPlantId }: netData.stTeamRaceMember): boolean =>
  svrPlantId !== NO_SERVER && onlyId === world.data.OnlyId;

/** Somebody by his record in a message; nothing for a robot without a row. */
export function personOf(member: netData.stTeamRaceMember): Person | undefined {
  const { onlyId, svrPlantId, szName, lev, headId, headFrameId, playVal, scoreVal, rank } = member;
  if (svrPlantId === NO_SERVER) return robotPerson(onlyId);
  return {
    isRobot: false,
    name: szName,
    level: lev,
    icon: FeatureTool.getIcon(headId),
    frame: headFrameId,
    points: playVal,
    power: scoreVal,
    rank,
  };
}

export function robotPerson(id: number): Person | undefined {
  const row = findRobot(id);
  if (!row) return undefined;
  const { name, level, head: icon, point: points, cp: power } = row;
  return { isRobot: true, name, level, icon, frame: PLAIN, points, power, rank: 0 };
}

/** The points of somebody; those of robots stand by themselves. */
export const tellPoints = ({ isRobot, points }: Person): string => (isRobot ? String(points) : `${points}分`);

export function showPortrait(
  portrait: IconApe,
  border: IconApe,
  { icon, frame }: Pick<Person, "icon" | "frame">,
): void {
  portrait.resID = icon;
  FeatureTool.setCosPortBorder(border, frame);
}

/** Shows the badge of the tier of so many points, and gives its name. */
export function showTier(badge: Picture, points: number): string {
  const { icon, name } = SysRef.teamArenaManager.getTeamArenaLevelArrByPoint(points);
  badge.skin = getFullResUrl("uiAtlasClip", "zudui", icon);
  return name;
}
