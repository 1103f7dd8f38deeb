/**
 * What a feature of the game is written with.
 *
 * A file in server/features exports its features; it is found by itself. A handler stands under the command id of the
 * request that it answers, and the schemas in content/protobuf say what the request holds:
 *
 * ```ts
 * const kept = record("warehouse", () => ({ visits: 0 }));
 *
 * export const warehouse = feature({
 *   enter(player) {
 *     player.send("3.14", { btBagType: 2, btBagCount: player.warehouse.cells });
 *   },
 *   "3.105"(player, { itemOnlyIds }) {
 *     const items = itemOnlyIds.map(id => player.bag.find(id) ?? refuse(1));
 *     for (const item of items) player.bag.remove(item);
 *     player.wallet.add(WealthType.GOLD, 100 * items.length);
 *     kept.of(player).visits++;
 *     return ok;
 *   },
 * });
 * ```
 *
 * - A request happens whole or not at all. Messages leave when everything is stored; after `refuse`, or when something
 *   throws, nothing of it has happened. So check and change in the order that reads best.
 * - A returned code, or a record with a code, goes out as the generic result "2.6". Requests with an answer of their own
 *   send it, return nothing, and refuse with `refuseBy`.
 * - `player.wallet`, `player.heroes` and `player.bag`, `warehouse`, `treasures` tell the client about every change.
 *   `player.pay` and `player.gain` take the costs and rewards of the tables, currencies and items mixed.
 * - A feature with the field `heroes` takes part in what heroes are: it gives them attributes and skills, in battles only
 *   with `inBattle`, keeps them from being used up, or gets back what it has put into them. What heroes wear goes back to
 *   its bag in `undress` and `weakened`; `rooms` says how much fits in there, so that nobody gives up a hero in vain.
 * - `shows`, and the same in `heroes`, tell other players of all that makes heroes stronger, so that these are worth as much
 *   for them as for their owner.
 * - `player.bag.take` spends plain copies: never one that somebody has worked on, nor the `except` that grows by it.
 *   `player.world.newId()` numbers things with records of their own, such as fates.
 * - `shop: sells({ table, goods, things, name })` sells rows of a table for money. `player.did("recharge")` tells all others
 *   what was paid; see orders.ts.
 * - `tries("sweeps", { free, buys, price })` counts daily tries, some of them free, more for ingots.
 * - `quotas(name, periodOf)` counts what can be had only so often a day, a week or a month.
 * - `snapshot` keeps for a moment what many ask for and takes long to gather, such as a ranking.
 * - A `player` is good for the running change only. Keep his `id`, and find him anew: `world.player(id)`.
 * - `player.world` leads to the data tables, to other players and to what all share: `record` kinds work for both.
 */
export { type Appointment, appointment } from "./world/appointments";
export { type Bulletin, bulletin } from "./world/bulletin";
export { draw, drawSeveral, happens, pick, roll } from "./world/chance";
export { countedStartOf, dayOf, monday, seconds, startOf, today } from "./world/clock";
export type { Deed } from "./world/deeds";
export { answeredAs, feature } from "./world/Feature";
export { type Counts, countDeed, deedGoal, type Goal, progressOf, stateGoal } from "./world/goals";
export { HeroBook } from "./world/HeroBook";
export type { BattleShare, Hero, HeroPart, Obstacle } from "./world/Heroes";
export type { Item, Items, Traits } from "./world/Items";
export { deliver, type Letter, sendMail } from "./world/letters";
export { INGOT, lastOrderOf, payOrder, sells, YUAN } from "./world/orders";
export type { Player } from "./world/Player";
export { quotas } from "./world/quotas";
export {
  clearRanking,
  findPlace,
  type Place,
  placeOf,
  type Ranked,
  RankKind,
  rank,
  rankedBetween,
  ranking,
  setPlace,
} from "./world/ranks";
export { dailyRecord, type RecordKind, record, weeklyRecord } from "./world/records";
export { type Result, refuse, refuseBy } from "./world/refusal";
export { type Series, series } from "./world/series";
export { snapshot } from "./world/snapshot";
export type { Row } from "./world/tables";
export { asItem } from "./world/things";
export { tries } from "./world/tries";
export { WealthType } from "./world/Wallet";
export type { World } from "./world/World";

/** The code of the generic result for what went well. */
export const ok = 0;
