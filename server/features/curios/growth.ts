/*
 * Raises, resets, takes apart and re-rolls single curios. The operations check the request first,
 * then take the price, change the curio and tell the player, and hand back materials at the end. A
 * re-roll takes two requests: reroll leaves its result in xilianbaseid, and keepRoll turns it into
 * the kind of the curio. Whatever changes the worth of a carried curio must also report its hero,
 * so that his values follow.
 */
import { addUp, type Pair, readPairs } from "#client/game/resource/format/lists";
import { camps } from "#client/gamePlay/rules/camps";
import { constants } from "#client/gamePlay/rules/constants";
import { type CurioLevel, type CurioRoll, curioRoll, mostAtOnce, noJob } from "#client/gamePlay/rules/curios";
import { pbCollectionOptRet } from "#messages/codes";
import { type Player, pick, refuse } from "#server/feature";
import { type Curio, findCurio, findLevel, isOnGrid, levelOf, removeCurios, tellChanged } from "./curioBag";
import { isBelowLimit } from "./placing";

const { EC_ETC, EC_PACKFULL, EC_LIMIT, EC_MAXLEV, EC_NOITEM, EC_NORES, EC_NORESOLVE } = pbCollectionOptRet;
const { EC_CANTXL, EC_NOXL, EC_WRONGCAMP, EC_WRONGJOB, EC_NOLEV, EC_NOYB } = pbCollectionOptRet;
const { EC_REPEAT, EC_USING, EC_WRONGTYPE, EC_WRONGNUM, EC_NOENOUGH } = pbCollectionOptRet;

const INGOTS = 2;

type Request = netData.Requests["3.179"];

/** Shows a curio that is worth more or less now, and lets its hero know. */
function grown(player: Player, curio: Curio): void {
  tellChanged(player, curio);
  const hero = player.heroes.find(curio.cardonlyid);
  // A curio that lies in the bag has no hero to report.
  if (hero) player.heroes.change(hero);
}

function payFor(player: Player, items: string, coins: string): void {
  // Items and coins are paid apart because each has its own refusal. The pairs are added up first,
  // as the joined price of a re-roll may name one thing more than once.
  player.pay(addUp(readPairs(items)), EC_NOITEM);
  player.pay(addUp(readPairs(coins)), EC_NORES);
}

function giveBack(player: Player, things: readonly Pair[]): void {
  player.reward(addUp(things), EC_PACKFULL);
}

// ---- levels

/** The next level. On some levels other curios are used up, for which nameless ones can stand. */
export function intensify(player: Player, { collectiononlyid, resolveids, param1 }: Request): void {
  const curio = findCurio(player, collectiononlyid);
  // No row for the level above means that the highest is reached.
  const next = findLevel(player.world, curio, curio.level + 1) ?? refuse(EC_MAXLEV);
  // The material is checked in full before the first payment.
  const consumed = findMaterial(player, curio, next, resolveids, param1);
  payFor(player, next.costItem, next.costCoin);
  // The nameless ones aren't curios but items of the type commonChip, so they are paid for and
  // don't appear in consumed.
  if (param1) player.pay([{ type: next.commonChip, value: param1 }], EC_NOITEM);
  removeCurios(player, consumed);
  curio.level++;
  grown(player, curio);
  // what was put into those that are gone isn't lost
  const back = consumed.flatMap(one => readPairs(levelOf(player.world, one).backItem));
  // Levels that use up no curio have nothing to hand back here.
  if (back.length) giveBack(player, back);
}

function findMaterial(
  player: Player,
  curio: Curio,
  { chipCost }: CurioLevel,
  ids: readonly number[],
  nameless: number,
): Curio[] {
  // Only the first pair counts. Where there is none, the count is 0 and any material is too much.
  const [{ type, value: count } = { type: 0, value: 0 }] = readPairs(chipCost);
  // For a count of 3, two ids and one nameless pass. The sign is checked by itself, since four ids
  // and -1 would also make 3.
  if (nameless < 0 || ids.length + nameless > count) refuse(EC_WRONGNUM);
  if (ids.length + nameless < count) refuse(EC_NOENOUGH);
  // Different ids together with the curio's own make a set one larger than the list. With ids 7
  // and 7 and the own id 5 the set has two members for two ids, so a repeat or the curio itself is
  // found at once.
  if (new Set([...ids, curio.onlyid]).size <= ids.length) refuse(EC_REPEAT);
  return ids.map(id => {
    const one = findCurio(player, id);
    // This holds for the cabinet as well as the grid, since both set cardonlyid.
    if (one.cardonlyid) refuse(EC_USING);
    if (levelOf(player.world, one).type !== type) refuse(EC_WRONGTYPE);
    return one;
  });
}

/** Back to the beginning, and all that it took comes back. */
export function reset(player: Player, id: number): void {
  const curio = findCurio(player, id);
  if (!curio.level) refuse(EC_NOLEV);
  player.pay([{ type: INGOTS, value: player.world.tables.constant(constants.CURIO_RESET_PRICE) }], EC_NOYB);
  // Must be read while the old level stands, because the row is found by it.
  const back = readPairs(levelOf(player.world, curio).backItem);
  curio.level = 0;
  grown(player, curio);
  giveBack(player, back);
}

export function takeApart(player: Player, ids: readonly number[]): void {
  if (!ids.length) refuse(EC_NORESOLVE);
  if (ids.length > mostAtOnce) refuse(EC_WRONGNUM);
  // The same id twice would otherwise bring its materials twice.
  if (new Set(ids).size < ids.length) refuse(EC_REPEAT);
  const curios = ids.map(id => findCurio(player, id));
  const things = curios.flatMap(curio => readPairs(levelOf(player.world, curio).itemBack));
  removeCurios(player, curios);
  // Curios on a hero may be taken apart too. The set reports a hero once, even if several of his
  // are gone.
  for (const id of new Set(curios.map(({ cardonlyid }) => cardonlyid))) {
    const hero = player.heroes.find(id);
    if (hero) player.heroes.change(hero);
  }
  giveBack(player, things);
}

// ---- re-rolls

/** Draws another curio of the same shape; it waits until the player keeps it. */
export function reroll(player: Player, request: Request): void {
  const { tables } = player.world;
  const curio = findCurio(player, request.collectiononlyid);
  const rolls = tables.get("mydb_gudongxilian_tbl").as(curioRoll);
  const own = rolls.find(({ chipID }) => chipID === curio.baseid) ?? refuse(EC_CANTXL);
  const level = levelOf(player.world, curio);
  const others = rolls.filter(({ type, chipID }) => type === own.type && chipID !== own.chipID);
  const wanted = request.param3 === 1 ? named(own, request) : kept(own, request);
  const found = others.filter(wanted);
  // Refused before the price is taken, so a wish that no row can meet costs nothing.
  if (!found.length) refuse(EC_ETC);
  payFor(player, ...rerollPrice(level, request));
  if (request.param3 === 1) {
    const compass = {
      type: tables.constant(constants.CURIO_COMPASS),
      value: tables.constant(constants.CURIO_COMPASSES),
    };
    player.pay([compass], EC_NOITEM);
  }
  // A result that was still waiting is overwritten. The curio itself keeps its kind, so its hero
  // needn't be reported yet.
  curio.xilianbaseid = pick(found).chipID;
  tellChanged(player, curio);
}

/** Without the compass a camp and a job can only stay or be left to chance, and what stays costs more. */
function kept({ camp, job }: CurioRoll, { posx, posy }: Request): (one: CurioRoll) => boolean {
  if (posx !== -1 && posx !== camp) refuse(EC_WRONGCAMP);
  // A curio without a job has none that could stay, so only -1 passes for it.
  if (posy !== -1 && (posy !== job || job === noJob)) refuse(EC_WRONGJOB);
  return one => (posx === -1 || one.camp === camp) && (posy === -1 || one.job === job);
}

/** The compass leads to any camp and job, with the attributes that are wanted. */
function named({ job }: CurioRoll, { posx, posy, param1, param2 }: Request): (one: CurioRoll) => boolean {
  if (posx < 0 || posx >= camps.CAMP_NUM) refuse(EC_WRONGCAMP);
  // Jobs run from 0 to just below noJob. A curio without one must send -1, and its param2 is then
  // ignored.
  if (job === noJob ? posy !== -1 : posy < 0 || posy >= noJob) refuse(EC_WRONGJOB);
  return one =>
    one.camp === posx && one.campAttr === param1 && (job === noJob || (one.job === posy && one.jobAttr === param2));
}

function rerollPrice(level: CurioLevel, { posx, posy, param3 }: Request): [items: string, coins: string] {
  // With the compass posx and posy name what is wanted and lock nothing, so no lock is charged.
  const keepsCamp = param3 !== 1 && posx !== -1;
  const keepsJob = param3 !== 1 && posy !== -1;
  const items = [level.rollCost1, keepsCamp ? level.lockCost1 : "0", keepsJob ? level.lockCost11 : "0"];
  const coins = [level.rollCost2, keepsCamp ? level.lockCost2 : "0", keepsJob ? level.lockCost21 : "0"];
  return [joined(items), joined(coins)];
}

/**
 * The cell "0" means no cost: "a", "0" and "b" become "a|b", and three times "0" stays "0".
 */
const joined = (cells: readonly string[]): string => cells.filter(cell => cell !== "0").join("|") || "0";

/** The curio becomes what the last re-roll has brought; its level and its place stay. */
export function keepRoll(player: Player, id: number): void {
  const curio = findCurio(player, id);
  const { xilianbaseid: baseid } = curio;
  if (!baseid) refuse(EC_NOXL);
  const hero = player.heroes.find(curio.cardonlyid);
  // The curio itself isn't counted, as it gives up its old kind. With a limit of 2 and two others
  // of the new kind on the hero, 2 < 2 fails and the roll is refused. In the bag or the cabinet
  // the limit doesn't matter.
  if (hero && isOnGrid(curio) && !isBelowLimit(player, hero, { baseid }, curio)) refuse(EC_LIMIT);
  // Clearing xilianbaseid keeps one roll from being used twice.
  Object.assign(curio, { baseid, xilianbaseid: 0 });
  grown(player, curio);
}
