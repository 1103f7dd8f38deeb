import { world } from "#client/game/acg/logic/world";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ActivityLine, ActivityRow } from "#client/gamePlay/rules/activityTables";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import { ItemTool } from "../item/ItemTool";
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

/** The width of a reward. */
const REWARD = 106;

const { minute, hour, day } = inSeconds;

/** What is left, as hubs and shops write it. */
export const leftText = (left: number): string =>
  formatDuration(left, left > day ? "[day]天[hh]小时" : left > hour ? "[hh]小时[mm]分钟" : "[mm]分钟[ss]秒");

export const findActivity = (activity: number): ActivityRow | undefined =>
  TplTable.getTbl("mydb_huodongzhu_tbl_utf8").getTplInfo(activity);

export const linesOf = (activity: number): readonly ActivityLine[] =>
  TplTable.getTbl("mydb_huodongzi_tbl").getTplUnits({ mainID: activity });

/** Seconds until the activity ends. */
export const timeLeft = ({ duretime, begintime }: Details): number => begintime + day * duretime - world.data.srvSysSec;

/** Whether a line's bit is set, as in `awardedBit` and `canAwardBit`. */
export const hasBit = (bits: number, { subID }: ActivityLine): boolean => ((bits >> (subID - 1)) & 1) === 1;

/** How often the player has claimed a line. */
export const claimsOf = ({ infos }: Details, { subID }: ActivityLine): number =>
  infos?.find(({ subid }) => subid === subID)?.nAwardedTime ?? 0;

/** Shows what an activity gives in the middle of a page. */
export function showRewards(list: List, rewards: string): void {
  list.array = ItemTool.splitAsItems(rewards, "|", ":");
  UITools.centerList(list, REWARD);
}

export function showBanner(image: Picture | undefined, row: ActivityRow): void {
  if (image) image.skin = getFullResUrl("uiCommon", row.picRes);
}

/** Writes what is left; the last hour has another colour. */
export function showTimeLeft(label: ColorfulLab, left: number): void {
  label.state = left >= hour;
  label.text = formatDuration(left);
}

/** The same where only the last minute has another colour. */
export function showCountdown(label: ColorfulLab, left: number): void {
  label.state = left > minute;
  label.text = left > minute ? leftText(left) : formatDuration(left, "[ss]秒");
}
