import { immortalTask } from "#client/gamePlay/rules/immortals";
import { luckGodChest } from "#client/gamePlay/rules/luckGod";
import { pbChartAchQueryOpt, pbCostYBRewardOpt, pbQueryAdventureOpt } from "#messages/codes";
import { Part } from "#server/features/activities/Part";
import { progress } from "#server/features/adventure/progress";
import { mailbox } from "#server/world/letters";
import type { Gamer } from "../Gamer";

const { AOT_STEPPRIZE, AOT_NEWPLAYERPRIZE } = pbQueryAdventureOpt;
const { EOT_GETPRIZE } = pbCostYBRewardOpt;
const { OT_GETPRIZE, OT_QUERYALL } = pbChartAchQueryOpt;

/** Takes what waits for him: gifts and chests, letters, what others were the first to reach, and what activities bring. */
export function rewards(me: Gamer): void {
  const { player, world } = me;
  const { tables } = world;
  const next = (table: string, taken: readonly number[]): number =>
    tables.get(table).rows[taken.length]?.number("序号") ?? 0;
  const { gifts, chests } = progress.of(player);
  const take = (opttype: number, param: number): boolean => me.ask("7.14", { opttype, param, useggtime: false }, 4);
  while (take(AOT_NEWPLAYERPRIZE, next("mydb_maoxianxinshoujiangli_tbl", gifts)));
  while (take(AOT_STEPPRIZE, next("mydb_maoxianjieduanjiangli_tbl", chests)));
  // one after the other, by the time that he was there today
  const claimed = me.heard("28.44").at(-1)?.prizegotdata ?? 0;
  const waiting = tables.get("mydb_zaixianjiangli_tbl").rows.find((_, index) => !(claimed & (2 << index)));
  if (waiting) me.ask("28.45", { prizeindex: waiting.number("ID") }, 4);
  if (mailbox.of(player).letters.some(({ things }) => things.length)) me.ask("8.10", {}, 5);
  takeMilestones(me);
  for (const part of Part.all(player)) {
    const waiting = part.hasDot ? part.lines.filter(line => part.canClaim(line)) : [];
    for (const { subID: subid } of waiting) me.ask("28.12", { mainid: part.run.row.mainID, subid, num: 1 });
  }
  takeEventPrizes(me);
}

/** Chests of the god of luck, and what the path of immortals asks for today. */
function takeEventPrizes(me: Gamer): void {
  const { costyb = 0, gotprizes = [] } = me.heard("28.64").at(-1) ?? {};
  for (const { id, cost } of me.world.tables.get("mydb_fushenjianglin_tbl").as(luckGodChest))
    if (cost <= costyb && !gotprizes.includes(id)) me.ask("28.65", { opttype: EOT_GETPRIZE, prizeindex: id }, 3);
  for (const { val1: nIndex = 0, val2 = 0, val3 } of me.heard("28.75").at(-1)?.tasks ?? []) {
    const task = me.world.tables.get("mydb_xunxianzhilu_tbl").find(nIndex)?.as(immortalTask);
    if (task && val2 >= task.key && !val3) me.ask("28.76", { nIndex }, 2);
  }
}

/** The dots tell that there are some. */
function takeMilestones(me: Gamer): void {
  if (!me.heard("28.8").at(-1)?.chartachtypes?.length) return;
  me.ask("28.1", { opttype: OT_QUERYALL, chartachindex: 0 });
  for (const { chartachindex } of me.heard("28.2").at(-1)?.infos ?? [])
    me.ask("28.1", { opttype: OT_GETPRIZE, chartachindex });
}
