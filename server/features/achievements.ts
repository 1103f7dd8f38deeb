import { readPairs } from "#client/game/resource/format/lists";
import { type Achievement, achievement, achievementChest } from "#client/gamePlay/rules/taskTables";
import { emSubmitAchievementRet } from "#messages/codes";
import {
  answeredAs,
  bulletin,
  type Counts,
  countDeed,
  feature,
  type Player,
  progressOf,
  record,
  refuse,
} from "#server/feature";
import { isOpen } from "./functions";
import "./goals";

const { SAR_SUCC, SAR_FUNC, SAR_NOTDONE, SAR_GOT, SAR_TYPE, SAR_NOACHCHEST } = emSubmitAchievementRet;
/** The claims of achievements and targets are answered under one id. */
const RESULT = "9.11";

/** The screen of achievements; others list some as tasks of their own. */
const SCREEN = 1;

const kept = record("achievements", () => ({
  counts: {} as Counts,
  claimed: [] as number[],
  /** The chests that he has opened. */
  opened: [] as number[],
}));

const allOf = ({ world }: Player): (Achievement & { id: number })[] =>
  world.tables.get("mydb_chengjiu_tbl").rows.map(row => ({ ...row.as(achievement), id: row.number("索引") }));

/** Every achievement of the screen that was claimed is worth a point. */
const pointsOf = (player: Player): number =>
  allOf(player).filter(({ id, panelType }) => panelType === SCREEN && isClaimed(player, id)).length;

const progress = bulletin("9.45", player => ({
  pointVal: pointsOf(player),
  infos: allOf(player).map(task => ({
    nIndex: task.id,
    nVal: progressOf(player, task, kept.of(player).counts),
    nLog: Number(isClaimed(player, task.id)),
  })),
  prizeLog: kept.of(player).opened.reduce((bits, index) => bits | (1 << index), 0),
}));

/** What players achieve in the course of their lives; each achievement is claimed once. */
export const achievements = feature({
  order: 9,
  enter: progress.tell,
  hears(player, deed) {
    countDeed(kept.of(player).counts, allOf(player), deed);
    player.atEnd(progress.tellNews);
  },

  "9.44": answeredAs(RESULT, (player, { nIndex }) => {
    const task = allOf(player).find(({ id }) => id === nIndex) ?? refuse(SAR_TYPE);
    if (!isOpen(player, task.funID)) refuse(SAR_FUNC);
    if (isClaimed(player, nIndex)) refuse(SAR_GOT);
    if (progressOf(player, task, kept.of(player).counts) < task.cnt4Cpl) refuse(SAR_NOTDONE);
    kept.of(player).claimed.push(nIndex);
    return reward(player, task.rwd);
  }),

  "9.46": answeredAs(RESULT, player => {
    const { opened } = kept.of(player);
    const points = pointsOf(player);
    const chests = player.world.tables
      .get("mydb_chengjiumubiao_tbl")
      .rows.map(row => row.as(achievementChest))
      .filter(({ index, liveless }) => liveless <= points && !opened.includes(index));
    if (!chests.length) refuse(SAR_NOACHCHEST);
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

export const isClaimed = (player: Player, achievement: number): boolean =>
  kept.of(player).claimed.includes(achievement);
