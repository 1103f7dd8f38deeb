import { readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { type Target, target, targetChest } from "#client/gamePlay/rules/taskTables";
import { emSubmitAchievementRet } from "#messages/codes";
import {
  answeredAs,
  bulletin,
  type Counts,
  countDeed,
  dailyRecord,
  feature,
  type Player,
  progressOf,
  refuse,
  weeklyRecord,
} from "#server/feature";
import { oresRun } from "./activities/ores";
import { isOpen } from "./functions";
import { isStreaming } from "./platform/live";
import "./goals";

declare global {
  interface Deeds {
    /** A target of the day or of the week was claimed. */
    targetClaimed: object;
    /** Targets of the day have brought activity points; it counts these. */
    activityPoints: object;
  }
}

const { SAR_SUCC, SAR_FUNC, SAR_NOTDONE, SAR_GOT, SAR_TYPE, SAR_NOCHEST } = emSubmitAchievementRet;
const RESULT = "9.11";

const DAILY = 0;
/** What brings ores while these are appraised. */
const ORES = 2;
/** What is done while he streams. */
const LIVE = 3;

/** Pages that count only at times. */
const counting: { readonly [page: number]: (player: Player) => boolean } = { [ORES]: oresRun, [LIVE]: isStreaming };

const begin = () => ({
  /** By the types of the targets. */
  counts: {} as Counts,
  claimed: [] as number[],
  /** Claimed again for an advert. */
  doubled: [] as number[],
  /** The chests that he has opened. */
  opened: [] as number[],
});

const today = dailyRecord("dailyTargets", begin);

/** What a player has done today, this week, for ores, and in today's live streams. The client finds them by their places. */
const pages = [
  today,
  weeklyRecord("weeklyTargets", begin),
  dailyRecord("oreTargets", begin),
  dailyRecord("liveTargets", begin),
];

const targetsOf = ({ world }: Player, page: number): Target[] =>
  world.tables
    .get("mydb_meirimubiao_tbl")
    .as(target)
    .filter(({ panelType }) => panelType === page);

const asGoal = (type: number) => ({ id: type, type });

/** What the targets of a page count, each once. */
const goalsOf = (player: Player, page: number) =>
  [...new Set(targetsOf(player, page).map(({ type }) => type))].map(asGoal);

/** The activity points of a page. */
function pointsOf(player: Player, page: number): number {
  const { claimed } = pages[page].seenOf(player);
  return targetsOf(player, page)
    .filter(({ index }) => claimed.includes(index))
    .reduce((sum, { liveless }) => sum + liveless, 0);
}

function showPage(player: Player, page: number): netData.Body<netData.stSyncDayTargetData> {
  const { counts, claimed, doubled, opened } = pages[page].seenOf(player);
  return {
    tasktype: page,
    point: pointsOf(player, page),
    prize: opened.reduce((bits, index) => bits | (1 << index), 0),
    infos: goalsOf(player, page).map(goal => ({
      nIndex: goal.type,
      nVal: progressOf(player, goal, counts),
      tasktype: page,
    })),
    log: claimed,
    gglog: doubled,
  };
}

const progress = bulletin("9.12", player => ({
  infos: pages.map((_, page) => showPage(player, page)),
  ggtimeused: today.seenOf(player).doubled.length,
}));

/** What players can do every day and every week, and the chests that open when they do much of it. */
export const targets = feature({
  enter: progress.tell,
  midnight: progress.tellNews,
  hears(player, deed) {
    for (const [page, record] of pages.entries())
      if (counting[page]?.(player) ?? true) countDeed(() => record.of(player).counts, goalsOf(player, page), deed);
    player.atEnd(progress.tellNews);
  },

  "9.11"(player, { theindex, useggtime }) {
    const row = player.world.tables.get("mydb_meirimubiao_tbl").find(theindex)?.as(target) ?? refuse(SAR_TYPE);
    if (row.panelType !== LIVE && !isOpen(player, functions.DAILY_TASK)) refuse(SAR_FUNC);
    if (row.panelType === ORES && !oresRun(player)) refuse(SAR_TYPE);
    const { counts, claimed, doubled } = pages[row.panelType]?.of(player) ?? refuse(SAR_TYPE);
    if (useggtime) {
      if (row.panelType !== DAILY) refuse(SAR_TYPE);
      if (!claimed.includes(theindex)) refuse(SAR_NOTDONE);
      if (doubled.includes(theindex) || doubled.length >= player.world.tables.constant(constants.TARGET_ADVERTS))
        refuse(SAR_GOT);
      doubled.push(theindex);
    } else {
      if (claimed.includes(theindex)) refuse(SAR_GOT);
      if (progressOf(player, asGoal(row.type), counts) < row.cnt4Cpl) refuse(SAR_NOTDONE);
      claimed.push(theindex);
      player.did("targetClaimed");
      if (row.panelType === DAILY) player.did("activityPoints", row.liveless);
    }
    player.rewardInPassing(readPairs(row.rwd));
    player.atEnd(progress.tellNews);
    return SAR_SUCC;
  },

  "9.13": answeredAs(RESULT, (player, { tasktype: page }) => {
    if (!isOpen(player, functions.DAILY_TASK)) refuse(SAR_FUNC);
    const { opened } = pages[page]?.of(player) ?? refuse(SAR_TYPE);
    const points = pointsOf(player, page);
    const chests = player.world.tables
      .get("mydb_meirijiangli_tbl")
      .as(targetChest)
      .filter(({ type, liveless, index }) => type === page && liveless <= points && !opened.includes(index));
    if (!chests.length) refuse(SAR_NOCHEST);
    opened.push(...chests.map(({ index }) => index));
    player.reward(chests.flatMap(({ rwd }) => readPairs(rwd)));
    player.atEnd(progress.tellNews);
    return SAR_SUCC;
  }),
});
