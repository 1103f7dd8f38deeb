/*
 * Plays one visit to the gem dungeon, the peach garden and the treasure hunts for a simulated
 * player. Progress isn't stored here: each function takes it from the latest message heard under
 * one code, finds what is due in the tables, and sends fights or requests.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { gemStage, gemStars } from "#client/gamePlay/rules/gemDungeon";
import { peach, peachStep } from "#client/gamePlay/rules/peachGarden";
import { huntPrize } from "#client/gamePlay/rules/treasureHunts";
import { pbGemInsQueryOpt } from "#messages/codes";
import { isOpen } from "#server/features/functions";
import type { Gamer } from "../Gamer";

const { EGIOT_FIGHT, EGIOT_DAILYPRIZE, EGIOT_STARSPRIZE, EGIOT_CHAPTERPRIZE } = pbGemInsQueryOpt;

/** Today's stages of the gem dungeon, with the team that he has. */
export function gemDungeon(me: Gamer): void {
  if (!isOpen(me.player, functions.GEM_INS)) return;
  const { tables } = me.world;
  const done = me.heard("13.17").at(-1)?.leveldoneinfos?.length ?? 0;
  // The number of finished stages serves as a position, so the rows must lie in playing order:
  // with 2 done the third row is next, and past the last row there is none.
  const next = tables.get("mydb_gemFB_tbl").as(gemStage)[done];
  // A true result ends the call, so prizes wait for a call in which no fight succeeds.
  if (next && me.fight(next.insID, "13.15", { opttype: EGIOT_FIGHT, param1: next.index })) return;
  if (!me.isFirstNow("gem dungeon")) return;
  me.ask("13.15", { opttype: EGIOT_DAILYPRIZE });
  for (const { index } of tables.get("mydb_gemFBstar_tbl").as(gemStars))
    me.ask("13.15", { opttype: EGIOT_STARSPRIZE, param1: index });
  for (let chapter = 1; chapter <= (next?.chapter ?? 0); chapter++)
    me.ask("13.15", { opttype: EGIOT_CHAPTERPRIZE, param1: chapter });
}

/** Today's peaches. */
export function peachGarden(me: Gamer): void {
  if (!isOpen(me.player, functions.PEACH)) return;
  const { treeindex = 1, peachindex = 0, stepprizeindex = 0 } = me.heard("7.26").at(-1) ?? {};
  const { tables } = me.world;
  // `peachindex` counts within the current tree, not the whole table: tree 2 with 3 gives that
  // tree's fourth row.
  const next = tables
    .get("mydb_pantaoyuan_tbl")
    .as(peach)
    .filter(({ treeIndex }) => treeIndex === treeindex)[peachindex];
  if (next) me.fight(next.insId, "7.24", { treeindex, peachindex: next.order });
  const reward = tables
    .get("mydb_pantaoyuanjieduan_tbl")
    .find(stepprizeindex + 1)
    ?.as(peachStep);
  // Only steps of earlier trees are due: at tree 3 a step of tree 2 is asked for, one of tree 3 is
  // not.
  if (reward && reward.treeIndex < treeindex) me.ask("7.27", { index: reward.index });
}

/** Free hunts and those for tokens; ingots are for something else. */
export function hunts(me: Gamer): void {
  const { tables } = me.world;
  for (const { nType = 0, nDailyFree } of me.heard("3.180").at(-1)?._infos ?? []) {
    const token = tables.constant(nType === 1 ? constants.TOMB_TOKEN : constants.DRAGON_TOKEN);
    if (!nDailyFree) me.ask("3.181", { nType, nNum: 1 });
    // The empty loop ends when the tokens run out or a request fails.
    while (me.player.bag.count(token) && me.ask("3.181", { nType, nNum: 1 }));
    for (const { type, order } of tables.get("mydb_xunbaojifen_tbl").as(huntPrize))
      if (type === nType) me.ask("3.182", { nType, nPos: order });
  }
}
