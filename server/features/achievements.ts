import type { RowFrom } from "#client/game/resource/format/columns";
import { readPairs } from "#client/game/resource/format/lists";
import { achievement, achievementChest } from "#client/gamePlay/rules/taskTables";
import { emSubmitAchievementRet } from "#messages/codes";
import { answeredAs, type Counts, countDeed, feature, type Player, progressOf, record, refuse } from "#server/feature";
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

const columns = { ...achievement, id: achievement.index };

const allOf = ({ world }: Player) => world.tables.get("mydb_chengjiu_tbl").as(columns);

/** How far he has ever come: who has lost his strongest hero has still had him. */
function bestOf(player: Player, task: RowFrom<typeof columns>, { counts } = kept.seenOf(player)): number {
  const now = progressOf(player, task, counts);
  if (now > (counts[task.id] ?? 0)) kept.of(player).counts[task.id] = now;
  return counts[task.id] ?? 0;
}

/** Every achievement of the screen that was claimed is worth a point. */
const pointsOf = (player: Player): number =>
  allOf(player).filter(({ id, panelType }) => panelType === SCREEN && isClaimed(player, id)).length;

/** What the clients of players in the game know of each achievement. */
const told = new WeakMap<Player, Map<number, string>>();

/** Tells a player how far he is, or only what he doesn't know yet. */
function tell(player: Player, onlyNews = false): void {
  const own = kept.seenOf(player);
  const known = (onlyNews && told.get(player)) || new Map<number, string>();
  const infos = allOf(player).map(task => ({
    nIndex: task.id,
    nVal: Math.min(bestOf(player, task, own), task.cnt4Cpl),
    nLog: Number(own.claimed.includes(task.id)),
  }));
  const news = infos.filter(({ nIndex, nVal, nLog }) => known.get(nIndex) !== `${nVal} ${nLog}`);
  if (!news.length) return;
  for (const { nIndex, nVal, nLog } of news) known.set(nIndex, `${nVal} ${nLog}`);
  told.set(player, known);
  const prizeLog = own.opened.reduce((bits, index) => bits | (1 << index), 0);
  player.send("9.45", { pointVal: pointsOf(player), infos: news, prizeLog });
}

const tellNews = (player: Player): void => {
  if (player.connection) tell(player, true);
};

/** What players achieve in the course of their lives; each achievement is claimed once. */
export const achievements = feature({
  order: 9,
  enter: tell,
  hears(player, deed) {
    countDeed(() => kept.of(player).counts, allOf(player), deed);
    player.atEnd(tellNews);
  },

  "9.44": answeredAs(RESULT, (player, { nIndex }) => {
    const task = allOf(player).find(({ id }) => id === nIndex) ?? refuse(SAR_TYPE);
    if (!isOpen(player, task.funID)) refuse(SAR_FUNC);
    if (isClaimed(player, nIndex)) refuse(SAR_GOT);
    if (!isAchieved(player, nIndex)) refuse(SAR_NOTDONE);
    return claim(player, nIndex);
  }),

  "9.46": answeredAs(RESULT, player => {
    const { opened } = kept.of(player);
    const points = pointsOf(player);
    const chests = player.world.tables
      .get("mydb_chengjiumubiao_tbl")
      .as(achievementChest)
      .filter(({ index, liveless }) => liveless <= points && !opened.includes(index));
    if (!chests.length) refuse(SAR_NOACHCHEST);
    opened.push(...chests.map(({ index }) => index));
    player.atEnd(tell);
    player.reward(chests.flatMap(({ rwd }) => readPairs(rwd)));
    return SAR_SUCC;
  }),
});

export const isClaimed = (player: Player, achievement: number): boolean =>
  kept.seenOf(player).claimed.includes(achievement);

// ---- for features that list some as tasks of their own

const find = (player: Player, achievement: number) => allOf(player).find(({ id }) => id === achievement);

export function isAchieved(player: Player, achievement: number): boolean {
  const task = find(player, achievement);
  return task !== undefined && bestOf(player, task) >= task.cnt4Cpl;
}

/** Gives its reward. Whoever calls this has asked whether it is achieved, and not claimed yet. */
export function claim(player: Player, achievement: number): number {
  kept.of(player).claimed.push(achievement);
  player.rewardInPassing(readPairs(find(player, achievement)?.rwd ?? ""));
  player.atEnd(tellNews);
  return SAR_SUCC;
}
