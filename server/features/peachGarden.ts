/*
 * Players win the peaches of a tree one after the other in battles, and claim step rewards for
 * trees they have cleared. A request to fight is checked against the kept progress and the day's
 * limit, then starts a battle that carries its tree and slot. Progress moves only when that battle
 * is settled as won. Claims read the last cleared tree from the same record, and a bulletin tells
 * the client how both stand.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { peach, peachStep } from "#client/gamePlay/rules/peachGarden";
import { pbQueryFightPeachRet as codes, pbQueryPantaoStepPrizeRet as stepCodes } from "#messages/codes";
import { battleKind, waitingKinds } from "#server/battle/battles";
import { bulletin, dailyRecord, feature, type Player, record, refuseBy } from "#server/feature";
import { isOpen } from "./functions";
import { sideOf } from "./heroes/sides";

const BATTLE = 28;

/** The tree that he stands at, how many of its peaches he has, the last cleared one, and the last claimed reward. */
const kept = record("peachGarden", () => ({ tree: 1, peaches: 0, cleared: 0, step: 0 }));
/**
 * Counts wins over all trees, so it goes on when `peaches` of the kept record falls back to 0 at a
 * new tree.
 */
const todays = dailyRecord("todaysPeaches", () => ({ peaches: 0 }));

const news = bulletin("7.26", player => {
  const { tree: treeindex, peaches: peachindex, cleared: hightreelev, step: stepprizeindex } = kept.of(player);
  return { treeindex, peachindex, daygotpeachcount: todays.of(player).peaches, stepprizeindex, hightreelev };
});

const peachesOf = ({ world }: Player, tree: number) =>
  world.tables
    .get("mydb_pantaoyuan_tbl")
    .as(peach)
    .filter(({ treeIndex }) => treeIndex === tree);

const battle = battleKind<{ tree: number; slot: number }>({
  type: BATTLE,
  settle(player, { win, data: { tree, slot } }) {
    const state = kept.of(player);
    // The win counts only if the player still stands where the battle began, so the same peach
    // can't be settled twice.
    if (!win || state.tree !== tree || state.peaches !== slot) return;
    const peaches = peachesOf(player, tree);
    state.peaches++;
    todays.of(player).peaches++;
    if (state.peaches === peaches.length) {
      // the last tree never stops bearing
      const hasNext = peachesOf(player, tree + 1).length > 0;
      // With 8 peaches on tree 3, the eighth win leads to tree 4 with 0 peaches and `cleared` 3;
      // without a tree 4 he starts tree 3 again.
      Object.assign(state, { tree: hasNext ? tree + 1 : tree, peaches: 0, cleared: tree });
    }
    news.tell(player);
    return { things: readPairs(peaches[slot].rwd) };
  },
});

function fight(player: Player, tree: number, order: number): void {
  const refuse = (thecode: number) => refuseBy("7.25", { thecode });
  if (!isOpen(player, functions.PEACH)) refuse(codes.EC_NOFUNC);
  const peaches = peachesOf(player, tree);
  // The client names a peach by its `order`, but progress counts positions in the tree's rows, so
  // their order in the table matters.
  const slot = peaches.findIndex(peach => peach.order === order);
  const state = kept.of(player);
  if (slot < 0) refuse(codes.EC_ERRPARM);
  if (tree > state.tree) refuse(codes.EC_NOPRETREE);
  if (tree < state.tree || slot < state.peaches) refuse(codes.EC_ALREADY);
  if (slot > state.peaches) refuse(codes.EC_NOPREINDEX);
  if (todays.of(player).peaches >= player.world.tables.constant(constants.PEACHES)) refuse(codes.EC_ETC);
  const left = sideOf(player, BATTLE);
  // The day's count rises only on settling, so a second battle must not start while one is
  // waiting.
  if (!left.units.length || waitingKinds(player).includes(BATTLE)) refuse(codes.EC_FIGHTERR);
  player.send("7.25", { thecode: codes.EC_SUCC });
  battle.start(player, { insid: peaches[slot].insId, left, data: { tree, slot } });
}

function claim(player: Player, index: number): void {
  const refuse = (thecode: number) => refuseBy("7.28", { thecode });
  const row = player.world.tables.get("mydb_pantaoyuanjieduan_tbl").find(index)?.as(peachStep);
  const state = kept.of(player);
  if (!row) return refuse(stepCodes.EC_ETC);
  if (index <= state.step) refuse(stepCodes.EC_GOT);
  // Steps are claimed in order without gaps: after step 2, index 2 is refused as claimed, 4 as too
  // early, and 3 goes on.
  if (index > state.step + 1) refuse(stepCodes.EC_NOPRE);
  if (state.cleared < row.treeIndex) refuse(stepCodes.EC_NOT);
  const things = readPairs(row.rwd);
  if (!player.fits(things)) refuse(stepCodes.EC_NOBAG);
  player.rewardInPassing(things);
  state.step = index;
  player.send("7.28", { thecode: stepCodes.EC_SUCC });
  news.tell(player);
}

/** A garden with a tree for each day: whoever beats those who are after its peaches gets them. */
export const peachGarden = feature({
  enter: news.tell,
  midnight: news.tell,
  "7.24": (player, { treeindex, peachindex }) => fight(player, treeindex, peachindex),
  "7.27": (player, { index }) => claim(player, index),
});
