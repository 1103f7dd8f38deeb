import { emSubmitAchievementRet } from "#messages/codes";
import {
  answeredAs,
  type Counts,
  countDeed,
  feature,
  type Goal,
  type Player,
  progressOf,
  record,
  refuse,
} from "#server/feature";
import { isOpen } from "./functions";
import "./goals";

const { SAR_SUCC, SAR_FUNC, SAR_NOTDONE, SAR_GOT, SAR_TYPE } = emSubmitAchievementRet;

const kept = record("achievements", () => ({ counts: {} as Counts, claimed: [] as number[] }));

interface Achievement extends Goal {
  id: number;
}

const allOf = ({ world }: Player): Achievement[] =>
  world.tables.get("mydb_chengjiu_tbl").rows.map(row => ({ id: row.number("索引"), type: row.number("目标类型") }));

/** What players achieve in the course of their lives; each achievement is claimed once. */
export const achievements = feature({
  order: 9,
  enter: tellProgress,
  hears(player, deed) {
    countDeed(kept.of(player).counts, allOf(player), deed);
    player.atEnd(tellChanges);
  },

  "9.44": answeredAs("9.11", (player, { nIndex }) => {
    const row = player.world.tables.get("mydb_chengjiu_tbl").find(nIndex) ?? refuse(SAR_TYPE);
    if (!isOpen(player, row.number("功能编号"))) refuse(SAR_FUNC);
    if (isClaimed(player, nIndex)) refuse(SAR_GOT);
    const { counts, claimed } = kept.of(player);
    const progress = progressOf(player, { id: nIndex, type: row.number("目标类型") }, counts);
    if (progress < row.number("完成次数")) refuse(SAR_NOTDONE);
    claimed.push(nIndex);
    const rewards = row.pairs("奖励");
    player.gain(rewards);
    player.show(rewards);
    tellChanges(player);
    return SAR_SUCC;
  }),
});

export const isClaimed = (player: Player, achievement: number): boolean =>
  kept.of(player).claimed.includes(achievement);

/** What the clients of players in the game know. */
const told = new WeakMap<Player, string>();

const showProgress = (player: Player) =>
  allOf(player).map(achievement => ({
    nIndex: achievement.id,
    nVal: progressOf(player, achievement, kept.of(player).counts),
    nLog: Number(isClaimed(player, achievement.id)),
  }));

function tellProgress(player: Player): void {
  const infos = showProgress(player);
  told.set(player, JSON.stringify(infos));
  player.send("9.45", { infos });
}

function tellChanges(player: Player): void {
  if (JSON.stringify(showProgress(player)) !== told.get(player)) tellProgress(player);
}
