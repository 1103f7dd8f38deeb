import { readPairs } from "#client/game/resource/format/lists";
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
import { isOpen } from "./functions";
import "./goals";

declare global {
  interface Deeds {
    /** A target of the day or of the week was claimed. */
    targetClaimed: object;
  }
}

const { SAR_SUCC, SAR_FUNC, SAR_NOTDONE, SAR_GOT, SAR_TYPE, SAR_NOCHEST } = emSubmitAchievementRet;
const RESULT = "9.11";

const FUNCTION = 22;
/** The constant that says how many targets of a day can be claimed again for an advert. */
const ADVERTS = 544;

const DAILY = 0;
/** The client looks for pages by their places, also for those that other features will fill. */
const PAGES = 4;

const begin = () => ({
  /** By the types of the targets. */
  counts: {} as Counts,
  claimed: [] as number[],
  /** Claimed again for an advert. */
  doubled: [] as number[],
  /** The chests that he has opened. */
  opened: [] as number[],
});

/** What a player has done today, and this week. */
const pages = [dailyRecord("dailyTargets", begin), weeklyRecord("weeklyTargets", begin)];

const targetsOf = ({ world }: Player, page: number): Target[] =>
  world.tables
    .get("mydb_meirimubiao_tbl")
    .rows.map(row => row.as(target))
    .filter(({ panelType }) => panelType === page);

const asGoal = ({ type }: Target) => ({ id: type, type });

/** The activity points of a page. */
function pointsOf(player: Player, page: number): number {
  const { claimed } = pages[page].of(player);
  return targetsOf(player, page)
    .filter(({ index }) => claimed.includes(index))
    .reduce((sum, { liveless }) => sum + liveless, 0);
}

function showPage(player: Player, page: number): netData.Body<netData.stSyncDayTargetData> {
  if (!pages[page]) return { tasktype: page };
  const { counts, claimed, doubled, opened } = pages[page].of(player);
  return {
    tasktype: page,
    point: pointsOf(player, page),
    prize: opened.reduce((bits, index) => bits | (1 << index), 0),
    infos: targetsOf(player, page).map(row => ({
      nIndex: row.type,
      nVal: progressOf(player, asGoal(row), counts),
      tasktype: page,
    })),
    log: claimed,
    gglog: doubled,
  };
}

const progress = bulletin("9.12", player => ({
  infos: Array.from({ length: PAGES }, (_, page) => showPage(player, page)),
  ggtimeused: pages[DAILY].of(player).doubled.length,
}));

/** What players can do every day and every week, and the chests that open when they do much of it. */
export const targets = feature({
  enter: progress.tell,
  midnight: progress.tellNews,
  hears(player, deed) {
    for (const [page, record] of pages.entries())
      countDeed(record.of(player).counts, targetsOf(player, page).map(asGoal), deed);
    player.atEnd(progress.tellNews);
  },

  "9.11"(player, { theindex, useggtime }) {
    if (!isOpen(player, FUNCTION)) refuse(SAR_FUNC);
    const row = player.world.tables.get("mydb_meirimubiao_tbl").find(theindex)?.as(target) ?? refuse(SAR_TYPE);
    const { counts, claimed, doubled } = pages[row.panelType]?.of(player) ?? refuse(SAR_TYPE);
    if (useggtime) {
      if (row.panelType !== DAILY) refuse(SAR_TYPE);
      if (!claimed.includes(theindex)) refuse(SAR_NOTDONE);
      if (doubled.includes(theindex) || doubled.length >= player.world.tables.constant(ADVERTS)) refuse(SAR_GOT);
      doubled.push(theindex);
    } else {
      if (claimed.includes(theindex)) refuse(SAR_GOT);
      if (progressOf(player, asGoal(row), counts) < row.cnt4Cpl) refuse(SAR_NOTDONE);
      claimed.push(theindex);
      player.did("targetClaimed");
    }
    return reward(player, row.rwd);
  },

  "9.13": answeredAs(RESULT, (player, { tasktype: page }) => {
    if (!isOpen(player, FUNCTION)) refuse(SAR_FUNC);
    const { opened } = pages[page]?.of(player) ?? refuse(SAR_TYPE);
    const points = pointsOf(player, page);
    const chests = player.world.tables
      .get("mydb_meirijiangli_tbl")
      .rows.map(row => row.as(targetChest))
      .filter(({ type, liveless, index }) => type === page && liveless <= points && !opened.includes(index));
    if (!chests.length) refuse(SAR_NOCHEST);
    opened.push(...chests.map(({ index }) => index));
    return reward(player, chests.map(({ rwd }) => rwd).join("|"));
  }),
});

function reward(player: Player, text: string): number {
  const things = readPairs(text);
  player.gain(things);
  player.show(things);
  player.atEnd(progress.tellNews);
  return SAR_SUCC;
}
