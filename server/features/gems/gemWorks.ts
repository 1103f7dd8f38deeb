/*
 * Lets gems grow, be refined, broken up, recast or merged in bulk, with one answer number for all
 * of it. Handlers look the gem up in the table, refuse what it doesn't allow, take price and
 * materials, and then put the result where the gem was. Single changes go through `replace`,
 * breaking and recasting through `giveUp`, and bulk merging through `mergeAll`, which returns its
 * costs for the handler to collect.
 */
import { addUp, type Pair } from "#client/game/resource/format/lists";
import { type GemKind, planMerges, topLevel } from "#client/gamePlay/rules/gems";
import { answeredAs, feature, ok, type Player, refuse } from "#server/feature";
import { findPiece } from "../heroes/pieces";
import { findGem, gemIn, gemRows } from "./gemBook";
import { addGem, checkOpen, gemsOf, Refusal, setGem, single, takeGems } from "./gems";

/** Merging the whole bag opens by VIP level or, for everybody, by day. */
const MERGE_ALL = 83;
/** So many gems are broken up or recast at once. */
const most = 15;

/**
 * An empty list or an amount of 0 gives no pair, so what is free asks for nothing.
 */
const price = ([coin, amount]: readonly number[]): Pair[] => (amount ? [{ type: coin, value: amount }] : []);

const gemOf = (player: Player, id: number): GemKind => findGem(player.world, id) ?? refuse(Refusal.NO_GEM);

/** A gem changes where it is: in the bag, or in a piece that holds it. */
function replace(player: Player, gem: GemKind, next: number, pieceId: number): void {
  // Piece 0 means that the gem lies in the bag.
  if (!pieceId) {
    takeGems(player, [single(gem.id)]);
    addGem(player, next);
  } else {
    const piece = findPiece(player, pieceId) ?? refuse(Refusal.NO_PIECE);
    // The request names gem and piece separately. If they didn't agree, the price and the result
    // would belong to a gem other than the one replaced.
    if (gemIn(player.world, piece.item)?.id !== gem.id) refuse(Refusal.NO_GEM);
    setGem(player, piece, next);
  }
  player.show([single(next)]);
}

/** Takes other gems that fit this one. */
function useUp(player: Player, gem: GemKind, others: readonly number[]): void {
  // The table's ids are compared as text. Both materials may be the same gem, and each then counts
  // as one.
  if (!others.every(id => gem.upItemCost.includes(String(id)))) refuse(Refusal.WRONG_MATERIAL);
  takeGems(player, others.map(single));
}

/** Takes single gems, and gives what `returns` tells of each. */
function giveUp(player: Player, ids: readonly number[], returns: (gem: GemKind) => readonly Pair[]): typeof ok {
  checkOpen(player);
  if (!ids.length || ids.length > most) refuse(Refusal.WRONG_CHOICE);
  // Reckoned before anything is taken, so a gem that is unknown or can't be recast refuses the
  // whole choice. An id may come several times, once for each gem given up.
  const things = addUp(ids.flatMap(id => returns(gemOf(player, id))));
  takeGems(player, ids.map(single));
  player.reward(things, Refusal.BAG_FULL);
  return ok;
}

function mayMergeAll(player: Player): boolean {
  const row = player.world.tables.get("mydb_FunctionOpen_tbl").find(MERGE_ALL);
  if (!row) return true;
  // Either condition is enough, unlike in `isOpen`, where all must hold. With 7 in the row, the
  // day count opens it from day 8.
  return row.number("VIP开启等级") <= player.vipLevel || row.number("开服天数") < player.world.openDays;
}

/** Merges all gems of a kind into what the player has chosen of each level. Gives what that costs. */
function mergeAll(player: Player, { gsType, tarInfo }: netData.stGsParm): Pair[] {
  const rows = gemRows(player.world);
  const kinds = rows.filter(({ comType }) => gsType > 0 && comType === gsType);
  const owned = gemsOf(player).flatMap(({ type, value }) => {
    const gem = kinds.find(({ id }) => id === type);
    return gem ? [{ gem, count: value }] : [];
  });
  const counts = new Map<number, number>();
  // Several gems of a kind may share a level, so the plan works with sums for each level.
  for (const { gem, count } of owned) counts.set(gem.lev, (counts.get(gem.lev) ?? 0) + count);
  const costAt = (level: number) => kinds.find(({ lev }) => lev === level)?.upSrcCost ?? [];
  const { steps, used } = planMerges(counts, topLevel(rows), level => costAt(level)[1] ?? 0);

  const chosen = tarInfo.map(({ itemid, itemcount }) => ({
    gem: kinds.find(({ id }) => id === itemid) ?? refuse(Refusal.WRONG_CHOICE),
    count: itemcount > 0 ? itemcount : refuse(Refusal.WRONG_CHOICE),
  }));
  // What was chosen must match the plan level by level. Three planned at one level may be chosen
  // as two of one gem and one of another.
  const chosenAt = (level: number): number =>
    chosen.reduce((sum, { gem, count }) => sum + (gem.lev === level ? count : 0), 0);
  const expected = new Map(steps.map(({ lev, count }) => [lev, count]));
  if (!steps.length || kinds.some(({ lev }) => chosenAt(lev) !== (expected.get(lev) ?? 0)))
    refuse(Refusal.WRONG_CHOICE);

  // Takes from each gem of the level until the count is reached: for 5, with 3 and 4 there, it
  // takes 3 and then 2. This comes before the chosen gems are added, so only what was owned is
  // used.
  for (const [level, count] of used) {
    let left = count;
    for (const { gem, count: there } of owned) {
      const taken = gem.lev === level ? Math.min(left, there) : 0;
      if (taken) takeGems(player, [{ type: gem.id, value: taken }]);
      left -= taken;
    }
  }
  for (const { gem, count } of chosen) addGem(player, gem.id, count);
  // The coin is that of the level below, whose gems are the ones being raised.
  return steps.flatMap(({ lev, gold }) => price([costAt(lev - 1)[0], gold]));
}

/** Gems grow, and are broken up. */
export const gemWorks = feature({
  "3.91": answeredAs("3.89", (player, { stoneId, parm1, parm2, itemOnlyId }) => {
    checkOpen(player);
    const gem = gemOf(player, stoneId);
    if (!gem.canBreak) refuse(Refusal.CANNOT_GROW);
    player.pay(price(gem.upSrcCost), Refusal.TOO_POOR);
    useUp(player, gem, [parm1, parm2]);
    replace(player, gem, gem.upId, itemOnlyId);
    return ok;
  }),

  "3.92": answeredAs("3.89", (player, { stoneId, itemOnlyId }) => {
    checkOpen(player);
    const gem = gemOf(player, stoneId);
    // A refined gem can't be refined once more.
    if (!gem.refineId || gem.isRefine) refuse(Refusal.CANNOT_GROW);
    player.pay(price(gem.refineCost), Refusal.TOO_POOR);
    replace(player, gem, gem.refineId, itemOnlyId);
    return ok;
  }),

  "3.93": answeredAs("3.89", (player, { stoneIds }) => giveUp(player, stoneIds, ({ meltItem }) => meltItem)),

  "3.94": answeredAs("3.89", (player, { stoneIds }) =>
    giveUp(player, stoneIds, ({ recastGem, recastItem }) =>
      recastGem.length ? [...recastItem, ...recastGem] : refuse(Refusal.CANNOT_GROW),
    ),
  ),

  "3.131": answeredAs("3.89", (player, { stoneId, parm1, parm2 }) => {
    checkOpen(player);
    const gem = gemOf(player, stoneId);
    if (!gem.showID) refuse(Refusal.CANNOT_GROW);
    player.pay(price(gem.upSrcCost), Refusal.TOO_POOR);
    // Unlike growth by 3.91, this works only on a gem in the bag: no piece is asked for, and the
    // result goes into the bag too.
    takeGems(player, [single(stoneId)]);
    useUp(player, gem, [parm1, parm2]);
    addGem(player, gem.showID);
    return ok;
  }),

  "3.173": answeredAs("3.89", (player, { infos }) => {
    checkOpen(player);
    if (!mayMergeAll(player)) refuse(Refusal.CLOSED);
    // Each kind may come once, so its choice is checked against a single plan.
    if (!infos.length || new Set(infos.map(({ gsType }) => gsType)).size < infos.length) refuse(Refusal.WRONG_CHOICE);
    const costs = infos.flatMap(info => mergeAll(player, info));
    // The costs of all kinds are paid as one sum.
    player.pay(addUp(costs), Refusal.TOO_POOR);
    player.show(
      infos.flatMap(({ tarInfo }) => tarInfo.map(({ itemid, itemcount }) => ({ type: itemid, value: itemcount }))),
    );
    return ok;
  }),
});
