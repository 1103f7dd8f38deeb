import type { Pair } from "#client/game/resource/format/lists";
import {
  attributePools,
  type StoneKind,
  type StoneLevel,
  type StoneState,
  skillPools,
  stoneKind,
  stoneLevel,
} from "#client/gamePlay/rules/stones";
import { pick, type World } from "#server/feature";

/** A stone as messages carry it; its second set is a roll that nobody has kept yet. */
export interface Stone extends netData.Body<netData.pbAmulet> {
  onlyid: number;
  baseid: number;
  pos: number;
  exp: number;
  lev: number;
  dattrs: StoneSet[];
}

export interface StoneSet {
  attrs: { attrtype: number; attrvalue: number }[];
  skills: { itemid: number; itemcount: number }[];
  attrsPlus: { attrtype: number; attrvalue: number }[];
}

export const emptySet = (): StoneSet => ({ attrs: [], skills: [], attrsPlus: [] });

export const asAttributes = (pairs: readonly Pair[]): StoneSet["attrs"] =>
  pairs.map(({ type: attrtype, value: attrvalue }) => ({ attrtype, attrvalue }));

export const asPairs = (attributes: StoneSet["attrs"]): Pair[] =>
  attributes.map(({ attrtype: type, attrvalue: value }) => ({ type, value }));

export const asSkills = (pairs: readonly Pair[]): StoneSet["skills"] =>
  pairs.map(({ type: itemid, value: itemcount }) => ({ itemid, itemcount }));

export function findKind({ tables }: World, id: number): StoneKind | undefined {
  return tables.get("mydb_fuwenshuxing_tbl").find(id)?.as(stoneKind);
}

export function kindOf(world: World, { baseid }: Pick<Stone, "baseid">): StoneKind {
  const kind = findKind(world, baseid);
  if (!kind) throw new Error(`no divine stone ${baseid}`);
  return kind;
}

export const levelsOf = ({ tables }: World): readonly StoneLevel[] => tables.get("mydb_fuwendengji_tbl").as(stoneLevel);

/** What a stone has now, for the rules. */
export function stateOf({ lev, dattrs: [now = emptySet()] }: Stone): StoneState {
  return { lev, attrs: asPairs(now.attrs), refine: asPairs(now.attrsPlus) };
}

// ---- chance

/** One attribute for each place. */
export const rollAttributes = (kind: StoneKind): Pair[] => attributePools(kind).map(pool => pick(pool));

/** One skill for each place; a great roll brings the best ones. */
export function rollSkills({ tables }: World, kind: StoneKind, isGreat = false): Pair[] {
  const rows = tables.get("mydb_fuwenjineng_tbl").rows;
  const qualityOf = ({ type }: Pair): number =>
    rows.find(row => row.number("技能ID") === type)?.number("技能品质") ?? 0;
  return skillPools(kind).map(pool => {
    const best = Math.max(...pool.map(qualityOf));
    return pick(isGreat ? pool.filter(skill => qualityOf(skill) === best) : pool);
  });
}

/** One of the immortal arts and one of the elements, with the last grade. */
export const rollRefinement = ({ refineArr, magicArr }: StoneKind): Pair[] =>
  [refineArr, magicArr].filter(pool => pool.length).map(pool => pick(pool));
