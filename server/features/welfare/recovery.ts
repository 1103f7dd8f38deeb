import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { functions } from "#client/gamePlay/rules/functions";
import { recovered } from "#client/gamePlay/rules/recovery";
import { emZiyuanzhaohuiRet as codes } from "#messages/codes";
import { bulletin, deliver, feature, type Player, record, refuse, today, WealthType } from "#server/feature";
import { freeHunts } from "../adventure/hunt";
import { progress } from "../adventure/progress";
import { freeChallenges } from "../dailyInstances";
import { isDivinationFree } from "../fates/divination";
import { isOpen } from "../functions";
import { freeSweeps } from "../tower";

/** What can be taken back; the daily instances go by their kinds, from 1 on. */
const [SWEEPS, HUNTS, DIVINATION] = [8, 9, 10];
/** In the table of prizes, those of two hours of the hunt stand from here on, for the stages from this one on. */
const HUNT_ROWS = 100_000;

/** Free tries of one kind that are left, and the keys of what each would bring. */
interface Tries {
  type: number;
  left: number;
  keys: readonly number[];
}

/** What is left of this day, and what was left of the last one, with how much of that was taken back. */
const kept = record("recovery", () => ({
  day: 0,
  open: [] as Tries[],
  missed: [] as Tries[],
  taken: {} as Record<number, number>,
}));

/** After these, less or more is left. */
const deeds: readonly string[] = ["dailyInstance", "towerSweep", "quickHunt", "divination", "levelUp"];

function openTries(player: Player): Tries[] {
  const { top, left } = freeSweeps(player);
  const instances = isOpen(player, functions.DAILYINS) ? freeChallenges(player) : [];
  return [
    ...instances.map(({ kind, level, left }) => ({ type: kind, left, keys: [kind, level] })),
    { type: SWEEPS, left: top && isOpen(player, functions.PRACTICE_TOWER) ? left : 0, keys: [top] },
    { type: HUNTS, left: freeHunts(player), keys: [huntRow(player)] },
    { type: DIVINATION, left: Number(isOpen(player, functions.FATE) && isDivinationFree(player)), keys: [] },
  ].filter(({ left }) => left > 0);
}

/** The row for his stage. */
function huntRow(player: Player): number {
  const ids = player.world.tables.get("mydb_eleprize_tbl").rows.map(row => row.number("通关奖励索引"));
  return Math.max(...ids.filter(id => id <= HUNT_ROWS + progress.of(player).stage));
}

/** What the player has missed. On a day on which he didn't come that was everything. */
function dayOf(player: Player) {
  const own = kept.of(player);
  if (own.day === today()) return own;
  const missed = own.day === today() - 1 ? own.open : own.day ? openTries(player) : [];
  return Object.assign(own, { day: today(), open: openTries(player), missed, taken: {} });
}

function remember(player: Player): void {
  dayOf(player).open = openTries(player);
}

const news = bulletin("2.124", player => {
  const { missed, taken } = dayOf(player);
  return {
    infos: missed.map(({ type: nType, left: nTotal, keys: [nParm1, nParm2] }) => ({
      nType,
      nTotal,
      nNum: taken[nType],
      nParm1,
      nParm2,
    })),
  };
});

/** What one try would have brought. */
function rewardsOf(
  { world: { tables } }: Player,
  { type, keys: [key, level] }: Tries,
  always: string,
): readonly Pair[] {
  if (type === DIVINATION) return readPairs(always);
  if (type === SWEEPS) return tables.get("mydb_shilianzhitajiangli_tbl").find(key)!.pairs("通关奖励");
  if (type === HUNTS) return tables.get("mydb_eleprize_tbl").find(key)!.pairs("奖励预览");
  const { rows } = tables.get("mydb_richangfuben_tbl_utf8");
  return rows.find(row => row.number("副本类型") === key && row.number("副本难度") === level)!.pairs("通关奖励");
}

/** Players take back what they have missed on the day before: half of it for nothing, all for ingots. */
export const recovery = feature({
  enter(player) {
    news.tell(player);
    remember(player);
  },
  midnight: news.tellNews,
  hears(player, { name }) {
    if (deeds.includes(name)) player.atEnd(remember);
  },

  "2.125"(player, { nType, bYb }) {
    if (!isOpen(player, functions.RESRECOVERY)) refuse(codes.EC_FUNC);
    const { rows } = player.world.tables.get("mydb_ziyuanzhaohui_tbl");
    const row = rows.find(row => row.number("找回类型") === nType) ?? refuse(codes.EC_TYPE);
    const { missed, taken } = dayOf(player);
    const tries = missed.find(({ type }) => type === nType) ?? refuse(codes.EC_NUM);
    const times = taken[nType] ?? 0;
    if (times >= tries.left) refuse(codes.EC_NUM);
    if (bYb && !player.wallet.spend(WealthType.YB, row.number("元宝消耗"))) refuse(codes.EC_YB);
    taken[nType] = times + 1;
    const things = recovered(rewardsOf(player, tries, row.text("找回奖励")), bYb);
    deliver(player, { title: "资源找回", text: "背包已满，你找回的奖励通过邮件送达。", things, isPaid: bYb });
    news.tellNews(player);
    return codes.EC_SUCC;
  },
});
