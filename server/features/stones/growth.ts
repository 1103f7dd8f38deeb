/*
 * Changes a single stone in three ways: it gains experience from other stones, breaks through into
 * another kind, or rises a grade. Each handler finds the stone, refuses what doesn't fit, takes
 * the price or the used up stones, changes the stone in place, and then calls tellStone and
 * answers. Breakthrough and grade set the new baseid first and look the kind up again, since the
 * new attributes are worked out from the new kind.
 */
import type { Pair } from "#client/game/resource/format/lists";
import {
  attributePools,
  grownAttributes,
  lastGrade,
  levelsForGrade,
  type StoneKind,
  stoneLevelWith,
} from "#client/gamePlay/rules/stones";
import { stAmuletBreakthroughRet, stAmuletGradeupRet, stAmuletIntensifyRet } from "#messages/codes";
import { feature, type Player, pick, refuseBy } from "#server/feature";
import {
  asAttributes,
  asPairs,
  emptySet,
  kindOf,
  levelsOf,
  rollRefinement,
  type Stone,
  type StoneSet,
} from "./stoneBook";
import { findInBag, findStone, priceIn, removeStones, tellStone } from "./stones";

interface Growth {
  /**
   * This is only sent back in the answers; the stone itself is found by amuletonlyid alone.
   */
  cardonlyid: number;
  amuletonlyid: number;
}

/** The stones of the bag that are used up, each once; nothing when one of them isn't there. */
function fodderOf(player: Player, ids: readonly number[]): Stone[] | undefined {
  const fodder = [...new Set(ids)].flatMap(id => findInBag(player, id) ?? []);
  // Both a missing stone and a repeated id make the result shorter than the request: [4, 4] finds
  // one stone for two ids and gives undefined. An empty request gives an empty list, so callers
  // must check for that themselves.
  return fodder.length === ids.length ? fodder : undefined;
}

/** What a stone has after the breakthrough: the same attributes, as strong as the new kind has them, and its skills. */
function brokenThrough({ attrs, skills }: StoneSet, kind: StoneKind): StoneSet {
  const pool = attributePools(kind).flat();
  // An attribute that the new kind's pools don't hold keeps its old value.
  const strengthOf = ({ type, value }: Pair): number => pool.find(one => one.type === type)?.value ?? value;
  return {
    attrs: asAttributes(asPairs(attrs).map(pair => ({ type: pair.type, value: strengthOf(pair) }))),
    skills,
    attrsPlus: [],
  };
}

/** What a stone has with its next grade. */
function upgraded({ attrs, skills, attrsPlus }: StoneSet, kind: StoneKind): StoneSet {
  const grown = grownAttributes(asPairs(attrs), kind);
  // Attributes fill the pools in order, so the pools past the grown ones are the places that this
  // grade opens. With three attributes and four pools, one new attribute is drawn, from the
  // fourth.
  const newPlaces = attributePools(kind)
    .slice(grown.length)
    .map(pool => pick(pool));
  // These belong to skills by position: the first raises the first skill, the second the second,
  // and further skills get 0.
  const ups = [kind.upSkill1, kind.upSkill2];
  return {
    attrs: asAttributes([...grown, ...newPlaces]),
    skills: skills.map(({ itemid, itemcount }, place) => ({ itemid, itemcount: itemcount + (ups[place] ?? 0) })),
    attrsPlus: kind.star === lastGrade && !attrsPlus.length ? asAttributes(rollRefinement(kind)) : attrsPlus,
  };
}

/** Stones take the experience of others, break through into greater ones and rise by grades. */
export const stoneGrowth = feature({
  "3.146"(player, { cardonlyid, amuletonlyid, resAmuletonlyid }) {
    const { ER_AMULET, ER_CAN, ER_RES, ER_RES_ERR, ER_SUCC, ER_MAX } = stAmuletIntensifyRet;
    const refuse = (nRetVal: number) => refuseBy("3.147", { cardonlyid, amuletonlyid, nRetVal });
    const { stone, hero } = findStone(player, amuletonlyid) ?? refuse(ER_AMULET);
    if (!kindOf(player.world, stone).canInten) refuse(ER_CAN);
    const levels = levelsOf(player.world);
    // The number of rows in the level table is the highest level: with 30 rows, a stone of level
    // 30 is refused.
    if (stone.lev >= levels.length) refuse(ER_MAX);
    if (!resAmuletonlyid.length) refuse(ER_RES);
    // A stone can't be its own fodder, or it would be removed after taking the experience.
    if (resAmuletonlyid.includes(amuletonlyid)) refuse(ER_RES_ERR);
    const fodder = fodderOf(player, resAmuletonlyid) ?? refuse(ER_RES);
    // Fodder passes on what it has gathered as well as its kind's own worth: a kind worth 100 with
    // 40 gathered gives 140.
    stone.exp += fodder.reduce((sum, one) => sum + kindOf(player.world, one).exp + one.exp, 0);
    // The level is derived anew from the total experience, which is never reduced, so one request
    // can raise it by several levels.
    stone.lev = stoneLevelWith(levels, stone.exp);
    removeStones(player, fodder);
    tellStone(player, hero);
    player.send("3.147", { cardonlyid, amuletonlyid, newInfo: stone, nRetVal: ER_SUCC });
  },

  "3.144"(player, { cardonlyid, amuletonlyid, resAmuletonlyid }) {
    const { ER_AMULET, ER_CAN, ER_RES, ER_RES_LESS, ER_SUCC } = stAmuletBreakthroughRet;
    const refuse = (nRetVal: number) => refuseBy("3.145", { cardonlyid, amuletonlyid, nRetVal });
    const { stone, hero } = findStone(player, amuletonlyid) ?? refuse(ER_AMULET);
    const { breakId, upSrcCost } = kindOf(player.world, stone);
    if (!breakId) refuse(ER_CAN);
    const fodder = fodderOf(player, resAmuletonlyid) ?? refuse(ER_RES);
    // Besides the right number, each stone must have the same baseid as the one that breaks
    // through, and that one can't be among them.
    if (fodder.length !== fodderForBreak || fodder.some(one => one === stone || one.baseid !== stone.baseid))
      refuse(ER_RES);
    if (!player.has(priceIn(upSrcCost))) refuse(ER_RES_LESS);
    player.pay(priceIn(upSrcCost), ER_RES_LESS);
    stone.baseid = breakId;
    // Only one set is written back, so a roll still waiting in the second place is dropped.
    stone.dattrs = [brokenThrough(stone.dattrs[0] ?? emptySet(), kindOf(player.world, stone))];
    removeStones(player, fodder);
    tellStone(player, hero);
    player.send("3.145", { cardonlyid, amuletonlyid, newInfo: stone, nRetVal: ER_SUCC });
  },

  "3.148"(player, { cardonlyid, amuletonlyid }: Growth) {
    const { ER_AMULET, ER_CAN, ER_RES, ER_ITEM, ER_SUCC, ER_MAX, ER_INTENSIFY } = stAmuletGradeupRet;
    const refuse = (nRetVal: number) => refuseBy("3.149", { cardonlyid, amuletonlyid, nRetVal });
    const { stone, hero } = findStone(player, amuletonlyid) ?? refuse(ER_AMULET);
    const kind = kindOf(player.world, stone);
    if (!kind.canInten) refuse(ER_CAN);
    if (!kind.upGradeId) refuse(ER_MAX);
    // Each grade asks for a further step of levels: if levelsForGrade were 10, a stone with star 2
    // would need level 30.
    if (stone.lev < levelsForGrade * (kind.star + 1)) refuse(ER_INTENSIFY);
    // Items and money are checked apart so that each shortage has its own code, then paid
    // together.
    const [items, money] = [priceIn(kind.upGradeItemCost), priceIn(kind.upGradeSrcCost)];
    if (!player.has(items)) refuse(ER_ITEM);
    if (!player.has(money)) refuse(ER_RES);
    player.pay([...items, ...money], ER_ITEM);
    stone.baseid = kind.upGradeId;
    // a roll that nobody has kept belongs to the grade before
    stone.dattrs = [upgraded(stone.dattrs[0] ?? emptySet(), kindOf(player.world, stone))];
    tellStone(player, hero);
    player.send("3.149", { cardonlyid, amuletonlyid, newInfo: stone, nRetVal: ER_SUCC });
  },
});

/** A breakthrough uses up so many stones of the same kind. */
const fodderForBreak = 2;
