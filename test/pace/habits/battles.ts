import { isFoe } from "#client/gamePlay/rules/expedition";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import { pbQueryTower, stZZTQuery } from "#messages/codes";
import { findPlace, type Hero, RankKind, type Row, WealthType } from "#server/feature";
import { floorRow, kept, todayOf } from "#server/features/endless/run";
import { canMove, isAtPortal, levelOf, rowOf, runOf } from "#server/features/expedition/run";
import { guestsAt } from "#server/features/expedition/stops";
import { isOpen } from "#server/features/functions";
import type { Gamer } from "../Gamer";
import { takeLineUp } from "./contests";

const { QT_FIGHT, QT_BUY, QT_WIPE, QT_TARGET } = pbQueryTower;

/** The numbers of functions that open with time. */
const ENDLESS = 34;
const EXPEDITION = 35;
const CAMP_TOWERS = 73;
const CAMP_LINE_UP = 11;
/** Who has so many ingots buys some of what is cheap. */
const wealthy = 500;

/** The challenge book, as far as he gets. */
export function book(me: Gamer): void {
  const { itemid: round, itemcount: cleared = 0 } = me.heard("9.36").at(-1)?.info ?? {};
  const next = me.world.tables
    .get("mydb_GuoGuanZhanJiang_tbl")
    .rows.find(row => row.number("轮数") === round && row.number("关数") === cleared + 1);
  if (next) me.fight(next.number("引用副本id"), "9.37", {});
}

/** The highest floor of the trial tower that he has cleared. Places there are told by floors and, behind them, rounds. */
export const floorOf = ({ player }: Gamer): number =>
  Math.floor((findPlace(player, RankKind.TOWER)?.value ?? 0) / 1000);

/** The next floor of the trial tower; when that is too high, he sweeps the last one. */
export function tower(me: Gamer): void {
  const top = floorOf(me);
  const operate = (querytype: number, parm1: number): boolean => me.ask("16.24", { querytype, parm1 }, 4);
  const { tables } = me.world;
  const next = tables.get("mydb_shilianzhitajiangli_tbl").find(top + 1);
  if (next) me.fight(next.number("副本编号"), "16.24", { querytype: QT_FIGHT, parm1: top + 1 });
  for (const row of tables.get("mydb_shilianzhitamubiao_tbl").rows)
    if (row.number("目标参数") <= top) operate(QT_TARGET, row.number("索引"));
  if (me.player.wallet.get(WealthType.YB) > wealthy && me.isFirstToday("tower")) operate(QT_BUY, 0);
  while (top && operate(QT_WIPE, top));
}

/** The daily instances: the next difficulty of each, and what is left of the free times at the highest that he has won. */
export function instances(me: Gamer): void {
  const { rows } = me.world.tables.get("mydb_richangfuben_tbl_utf8");
  for (const { nType, nLevel: top = 0, nFree = 0 } of me.heard("7.17").at(-1)?.datas ?? []) {
    const own = rows.filter(row => row.number("副本类型") === nType);
    const left = own[0].number("每日免费次数") - nFree;
    const next = own.find(row => row.number("副本难度") === top + 1);
    if (left <= 0) continue;
    if (next && me.fight(next.number("副本id"), "7.18", { nType, nLevel: top + 1, num: 0 })) return;
    if (top) me.ask("7.18", { nType, nLevel: top, num: left }, 4);
  }
}

/** Puts the team of the adventure into the line-up of a mode that has one of its own. */
export function takeAlong(me: Gamer, formationtype: number): void {
  const playeronlyid = me.player.id;
  const setinfos = me.team.map(({ cardonlyid }, cardpos) => ({ playeronlyid, cardonlyid, cardpos }));
  me.ask("7.4", { formationtype, zhenfatype: 0, setinfos });
}

/** The endless trial once a day, until somebody stops him. */
export function endless(me: Gamer): void {
  const { player, world } = me;
  if (!isOpen(player, ENDLESS) || !me.isFirstToday("endless")) return;
  const floors = world.tables.get("mydb_wujinshilian_tbl");
  me.ask("13.8");
  takeAlong(me, 0);
  for (let row = nextFloor(me); row && me.fight(row.number("副本id"), "13.10", {}); ) row = nextFloor(me);
  for (const row of floors.rows)
    if (row.number("波数") <= kept.of(player).top && row.pairs("首通奖励").length)
      me.ask("13.9", { index: row.number("波数") });
}

/** The floor that waits for him, with a blessing where he can choose one. */
function nextFloor(me: Gamer): Row | undefined {
  const { run } = todayOf(me.player);
  if (!run) return undefined;
  me.ask("13.5");
  if (run.offer.length) me.ask("13.6", { buffid: run.offer[0].id });
  return floorRow(me.player, run.floor);
}

/** The expedition, stage by stage, until somebody stops him. */
export function expedition(me: Gamer): void {
  if (!isOpen(me.player, EXPEDITION) || !me.isFirstToday("expedition")) return;
  me.ask("2.118", { nModel: 1 });
  takeAlong(me, 1);
  for (let before = ""; before !== JSON.stringify(runOf(me.player)); travelOn(me))
    before = JSON.stringify(runOf(me.player));
}

/** One step of the expedition. He takes the first way, the first thing, and the first guest that he finds. */
function travelOn(me: Gamer): void {
  const { player } = me;
  const run = runOf(player);
  const subId = levelOf(run) + 1;
  const stages = run.levels[subId - 1] ?? [];
  const pos = stages.findIndex((_, index) => canMove(run, subId, index));
  if (run.begun?.offer.length) me.ask("2.39", { pos: 0 });
  else if (run.begun) me.ask("2.35", { goodsID: 0, giveup: true });
  else if (isAtPortal(run)) me.ask("2.31");
  else if (isFoe(stages[pos])) me.fight(rowOf(player, run, subId)!.number("副本id"), "2.30", { subId, pos, parm: 0 });
  else if (pos >= 0) me.ask("2.30", { subId, pos, parm: guestsAt(player, run, subId, pos)[0]?.hero.cardonlyid });
}

/** The towers that ask for heroes of one camp, on their days. */
export function campTowers(me: Gamer): void {
  const { player, world } = me;
  if (!isOpen(player, CAMP_TOWERS) || !me.isFirstNow("campTowers")) return;
  const { rows } = world.tables.get("mydb_zhongzuta_tbl");
  for (const race of new Set(rows.map(row => row.number("种族")))) {
    const cleared = (): number =>
      me
        .heard("16.62")
        .at(-1)
        ?.infos?.find(({ itemid }) => itemid === race)?.itemcount ?? 0;
    const next = (): Row | undefined =>
      rows.find(row => row.number("种族") === race && row.number("序号") === cleared() + 1 && row.number("轮数") === 1);
    takeCamp(me, race);
    const request = { querytype: stZZTQuery.QT_FIGHT, parm1: race, parm2: 1 };
    for (let row = next(); row; row = next())
      if (!me.fight(row.number("关卡id"), "16.63", { ...request, parm3: row.number("序号") })) break;
  }
}

/** The best of a camp whom he has raised, filled up with those of his team. */
function takeCamp(me: Gamer, race: number): void {
  const { heroes } = me.player;
  const own = heroes.all
    .filter(hero => heroes.formOf(hero).camp === race)
    .sort((one, other) => heroes.formOf(other).star - heroes.formOf(one).star || other.lev - one.lev);
  const raised = own.filter(({ lev }, place) => !place || lev > 1);
  const families = new Map<number, Hero>();
  for (const hero of [...raised, ...me.team, ...own]) {
    const { sign } = heroes.formOf(hero);
    if (!families.has(sign) && families.size < PLACES) families.set(sign, hero);
  }
  takeLineUp(
    me,
    CAMP_LINE_UP,
    [...families.values()].map((hero, pos) => ({ hero, pos })),
  );
}
