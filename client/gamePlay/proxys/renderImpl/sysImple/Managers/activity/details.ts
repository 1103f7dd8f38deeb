import { world } from "#client/game/acg/logic/world";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ActivityLine, ActivityRow } from "#client/gamePlay/rules/activityTables";
import type { Picture } from "#engine/Picture";
import type { ColorfulLab } from "../Others/runtime/ColorfulLab";

// What all screens of one activity do, whether they are tabs or hubs of their own.

type Details = netData.stQueryDetailOAInfo_RET;

/** Controls that such a screen may have. */
export interface ActivityParts {
  /** The banner; a screen has one of the two. */
  imgAD?: Picture;
  imgBG?: Picture;
  /** The time that is left. */
  labTickAct?: ColorfulLab;
}

const SECOND = 1000;
const HOUR = 3600 * SECOND;
const DAY = 24 * HOUR;

export const findActivity = (activity: number): ActivityRow | undefined =>
  TplTable.getTbl("mydb_huodongzhu_tbl_utf8").getTplInfo(activity);

export const linesOf = (activity: number): readonly ActivityLine[] =>
  TplTable.getTbl("mydb_huodongzi_tbl").getTplUnits({ mainID: activity });

/** Milliseconds until the activity ends. */
export const timeLeft = ({ duretime, begintime }: Details): number =>
  DAY * duretime - SECOND * (world.data.srvSysSec - begintime);

/** Whether a line's bit is set, as in `awardedBit` and `canAwardBit`. */
export const hasBit = (bits: number, { subID }: ActivityLine): boolean => ((bits >> (subID - 1)) & 1) === 1;

/** How often the player has claimed a line. */
export const claimsOf = ({ infos }: Details, { subID }: ActivityLine): number =>
  infos?.find(({ subid }) => subid === subID)?.nAwardedTime ?? 0;

export function showBanner(image: Picture | undefined, row: ActivityRow): void {
  if (image) image.skin = getFullResUrl("uiCommon", row.picRes);
}

/** Writes what is left; the last hour has another colour. */
export function showTimeLeft(label: ColorfulLab, left: number): void {
  label.state = left >= HOUR;
  label.text = TimerServer.getDownStrBySec2(left);
}
