import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { attributePools, essenceFor, grownAttributes, lastGrade, type StoneKind } from "#client/gamePlay/rules/stones";
import { pbQueryReburnAmulet, pbQueryReburnAmuletRet } from "#messages/codes";
import { feature, type Player, refuseBy } from "#server/feature";
import { racesForStones } from "../activities/races";
import {
  asAttributes,
  asSkills,
  emptySet,
  findKind,
  kindOf,
  rollAttributes,
  rollRefinement,
  rollSkills,
  type StoneSet,
} from "./stoneBook";
import { findStone, kept, priceIn, tellStone } from "./stones";

declare global {
  interface Deeds {
    /** Stones were re-rolled, for so much essence. */
    stoneRolled: object;
  }
}

const { OT_REFRESH, OT_SAVE, OT_REFRESH_ATTR, OT_REFRESH_SKILL, OT_SAVE_SKILL, OT_SAVE_ATTR } = pbQueryReburnAmulet;
const { OT_REFRESH_CUSTOM_ATTR, OT_REFRESH_CUSTOM_SKILL } = pbQueryReburnAmulet;
const { OT_REFRESH_ATTR_PLUS, OT_REFRESH_CUSTOM_ATTR_PLUS, OT_SAVE_ATTR_PLUS } = pbQueryReburnAmulet;
const { EC_SUCC, EC_NOAMULET, EC_NORES, EC_NOITEM, EC_EMPTR, EC_CANTUSEDRUG, EC_NODRUG } = pbQueryReburnAmuletRet;
const { EC_ATTR, EC_ATTR_REPEAT, EC_ETC, EC_ATTR_ERR, EC_CUSTOM_ITEM, EC_SKILL_NUM } = pbQueryReburnAmuletRet;

type Part = keyof StoneSet;
/** What a save keeps; the rest of the last roll waits on. */
const saves: Readonly<Record<number, readonly Part[]>> = {
  [OT_SAVE]: ["attrs", "skills"],
  [OT_SAVE_SKILL]: ["skills"],
  [OT_SAVE_ATTR]: ["attrs"],
  [OT_SAVE_ATTR_PLUS]: ["attrsPlus"],
};

/** The constants that name the items with which one chooses instead of rolling. */
const chosenWith: Readonly<Record<number, number>> = {
  [OT_REFRESH_CUSTOM_ATTR]: constants.STONE_ATTRIBUTE_ITEM,
  [OT_REFRESH_CUSTOM_SKILL]: constants.STONE_SKILL_ITEM,
  [OT_REFRESH_CUSTOM_ATTR_PLUS]: constants.STONE_ATTRIBUTE_ITEM,
};

/** The first kind of a grade; what grades add stands in its row for all. */
const ofGrade = ({ world }: Player, grade: number): StoneKind | undefined => {
  const row = world.tables.get("mydb_fuwenshuxing_tbl").rows.find(one => one.number("神石星数") === grade);
  return row && findKind(world, row.number("符文ID"));
};

/** New attributes are as strong as the stone's grade makes them. */
function strengthened(player: Player, attributes: readonly Pair[], { star }: StoneKind): Pair[] {
  const second = star >= 2 ? ofGrade(player, 2) : undefined;
  return second ? grownAttributes(attributes, second) : [...attributes];
}

/** So are skills: the third grade has raised the first, the fourth the second. */
const risen = (skills: readonly Pair[], { star }: StoneKind): Pair[] =>
  skills.map(({ type, value }, place) => ({ type, value: value + Number(star >= 3 + place) }));

type Refuse = (code: number) => never;

/** The wanted one of each pool, in their order and all different. */
function choose(pools: readonly (readonly Pair[])[], wanted: readonly number[], refuse: Refuse): Pair[] {
  if (wanted.length !== pools.length) refuse(EC_ATTR);
  if (new Set(wanted).size < wanted.length) refuse(EC_ATTR_REPEAT);
  return pools.map((pool, place) => {
    const found = pool.filter(({ type }) => type === wanted[place]);
    return found.length ? found.reduce((best, one) => (one.value > best.value ? one : best)) : refuse(EC_ATTR_ERR);
  });
}

/** The skills of two rows of the catalogue; they must be offered and differ. */
export function chooseSkills(
  { world }: Player,
  rows: readonly number[],
  refuse: (why: "count" | "same" | "closed") => never,
): Pair[] {
  const found = rows.flatMap(index => world.tables.get("mydb_fuwenjineng_tbl").find(index) ?? []);
  if (found.length !== 2) refuse("count");
  if (found.some(row => !row.number("自选技能"))) refuse("closed");
  if (found[0].number("技能ID") === found[1].number("技能ID")) refuse("same");
  return found.map(row => ({ type: row.number("技能ID"), value: row.number("技能等级") }));
}

/** Whether a roll of all or of the skills is a great one: by the item for it, or because enough came before. */
function countRoll(player: Player, { lev: tier, superCnt }: StoneKind, usesItem: boolean): boolean {
  const { rolls } = kept.of(player);
  if (!tier || !superCnt) return usesItem;
  const isFull = (rolls[tier] ?? 0) + 1 >= superCnt;
  rolls[tier] = isFull ? 0 : (rolls[tier] ?? 0) + 1;
  return isFull || usesItem;
}

/** Re-rolls what stones have. A roll waits until the player keeps it, each part by itself. */
export const stoneRolls = feature({
  "3.87"(player, { optype, inbag, cardonlyid, amuletonlyid, usesuperitem, customAttrIndex }) {
    const about = { optype, inbag: Number(inbag), cardonlyid, amuletonlyid };
    const refuse: Refuse = thecode => refuseBy("3.88", { ...about, thecode });
    const { stone, hero } = findStone(player, amuletonlyid) ?? refuse(EC_NOAMULET);
    const kind = kindOf(player.world, stone);
    const isRefined = optype >= OT_REFRESH_ATTR_PLUS;
    if (kind.isExp || (isRefined && kind.star < lastGrade)) refuse(EC_ETC);
    // the first operations are for stones as they are found, the others for those that have broken through
    if (optype <= OT_SAVE === Boolean(kind.broke)) refuse(EC_ETC);
    const [now = emptySet(), rolled = emptySet()] = stone.dattrs;

    if (saves[optype]) {
      const parts = saves[optype].filter(part => rolled[part].length);
      if (!parts.length) refuse(EC_EMPTR);
      const pick = (set: StoneSet) => Object.fromEntries(parts.map(part => [part, set[part]]));
      stone.dattrs = [
        { ...now, ...pick(rolled) },
        { ...rolled, ...pick(emptySet()) },
      ];
    } else {
      const isGreat = pay(player, kind, optype, usesuperitem, refuse);
      stone.dattrs = [now, { ...rolled, ...rollFor(player, kind, optype, customAttrIndex, isGreat, refuse) }];
    }
    tellStone(player, hero);
    player.send("3.88", {
      ...about,
      thecode: EC_SUCC,
      target: stone,
      refreshtype: kind.lev,
      refreshtime: kept.of(player).rolls[kind.lev] ?? 0,
    });
  },
});

/** Takes what an operation costs; whether the roll is a great one. */
function pay(player: Player, kind: StoneKind, optype: number, usesItem: boolean, refuse: Refuse): boolean {
  const isAttributes = optype === OT_REFRESH_ATTR || optype === OT_REFRESH_CUSTOM_ATTR;
  const isRace = optype < OT_REFRESH_ATTR_PLUS && racesForStones(player);
  const items = priceIn(isAttributes ? kind.attrItemCost : kind.itemCost).map(({ type, value }) => ({
    type,
    value: essenceFor(value, isRace),
  }));
  const money = priceIn(isAttributes ? kind.attrSrcCost : kind.srcCost);
  const chooser = player.world.tables.constant(chosenWith[optype] ?? 0);
  const takesGreat = usesItem && (optype === OT_REFRESH || optype === OT_REFRESH_SKILL);
  const great = takesGreat ? readPairs(kind.superitem) : [];
  if (takesGreat && !great.length) refuse(EC_CANTUSEDRUG);
  if (!player.has(items)) refuse(EC_NOITEM);
  if (!player.has(money)) refuse(EC_NORES);
  if (!player.has(great)) refuse(EC_NODRUG);
  const choice = chooser ? [{ type: chooser, value: 1 }] : [];
  if (!player.has(choice)) refuse(EC_CUSTOM_ITEM);
  player.pay([...items, ...money, ...great, ...choice], EC_NOITEM);
  player.did("stoneRolled", items[0]?.value ?? 0);
  return optype === OT_REFRESH || optype === OT_REFRESH_SKILL ? countRoll(player, kind, takesGreat) : false;
}

/** What comes out of an operation. */
function rollFor(
  player: Player,
  kind: StoneKind,
  optype: number,
  wanted: readonly number[],
  isGreat: boolean,
  refuse: Refuse,
): Partial<StoneSet> {
  const attrs = (list: readonly Pair[]) => ({ attrs: asAttributes(strengthened(player, list, kind)) });
  const skills = (list: readonly Pair[]) => ({ skills: asSkills(risen(list, kind)) });
  const last = ofGrade(player, lastGrade)!;
  switch (optype) {
    case OT_REFRESH:
      return { ...attrs(rollAttributes(kind)), ...skills(rollSkills(player.world, kind, isGreat)) };
    case OT_REFRESH_ATTR:
      return attrs(rollAttributes(kind));
    case OT_REFRESH_SKILL:
      return skills(rollSkills(player.world, kind, isGreat));
    case OT_REFRESH_CUSTOM_ATTR:
      return attrs(choose(attributePools(kind), wanted, refuse));
    case OT_REFRESH_CUSTOM_SKILL:
      return skills(chooseSkills(player, wanted, () => refuse(EC_SKILL_NUM)));
    case OT_REFRESH_ATTR_PLUS:
      return { attrsPlus: asAttributes(rollRefinement(last)) };
    case OT_REFRESH_CUSTOM_ATTR_PLUS:
      return { attrsPlus: asAttributes(choose([last.refineArr, last.magicArr], wanted, refuse)) };
    default:
      return refuse(EC_ETC);
  }
}
