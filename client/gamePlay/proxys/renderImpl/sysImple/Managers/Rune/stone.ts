import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { type StoneLevel, type StoneState, stoneAttributes } from "#client/gamePlay/rules/stones";
import type { ItemInfo } from "../item/ItemInfo";
import type { KnownItem } from "../item/ItemTool";

export type StoneRow = RowIn<"mydb_fuwenshuxing_tbl">;

/** A skill of a stone, with its row. */
export interface StoneSkill {
  dwBaseId: number;
  dwLevel: number;
  baseInfo?: RowIn<"mydb_skillinfo_tbl">[number];
  isnew?: boolean;
}

/** An attribute as lists show it. */
export interface StoneAttr extends Pair, netData.stBaseAttrInfo {
  layout: boolean;
}

/** What a stone has now, and what its last roll would bring. */
export interface StoneLists {
  attrs: StoneAttr[];
  refine: StoneAttr[];
  skills: StoneSkill[];
  tmpattrs: StoneAttr[];
  tmprefine: StoneAttr[];
  tmpskills: StoneSkill[];
}

/** A stone as an item: what cells, tips and popups take. */
export interface StoneItem extends KnownItem, StoneLists {
  isRune: true;
  tpl: StoneRow;
  onlyid: number;
  exp: number;
  lev: number;
  /** A hero wears it. */
  equip: boolean;
  /** An example: nothing can be done with it. */
  noOper?: boolean;
}

/** The server's record of a stone with all that is known of it. */
export interface Stone extends netData.pbAmulet {
  isRune: true;
  tpl: StoneRow;
  data: StoneItem;
}

export const listNames = ["attrs", "skills", "tmpattrs", "tmpskills", "refine", "tmprefine"] as const;

const readAttrs = (list: readonly netData.stBaseAttrInfo[] = []): StoneAttr[] =>
  list
    .filter(({ attrvalue }) => attrvalue)
    .map(attr => ({ ...attr, type: attr.attrtype, value: attr.attrvalue, layout: false }));

export function readSkill(dwBaseId: number, dwLevel: number): StoneSkill {
  return { dwBaseId, dwLevel, baseInfo: QueryTools.findTpl(dwBaseId, "mydb_skillinfo_tbl")?.[dwLevel] };
}

const readSkills = (list: readonly netData.stBaseItemInfo[] = []): StoneSkill[] =>
  list.filter(({ itemcount }) => itemcount).map(({ itemid, itemcount }) => readSkill(itemid, itemcount));

/** Adds to a stone's record what the tables tell; nothing for a stone that they don't have. */
export function readStone(record: netData.Body<netData.pbAmulet>, equip = false): Stone | undefined {
  const tpl = QueryTools.findTpl(record.baseid ?? 0, "mydb_fuwenshuxing_tbl");
  if (!tpl) return;
  const { onlyid = 0, exp = 0, lev = 0, dattrs = [] } = record as Partial<netData.pbAmulet>;
  const [now, rolled] = dattrs;
  const data: StoneItem = {
    ...QueryTools.readItemTemplate({ dwBaseId: tpl.dwBaseId }),
    ...{ isRune: true as const, tpl, onlyid, exp, lev, equip },
    attrs: readAttrs(now?.attrs),
    refine: readAttrs(now?.attrsPlus),
    skills: readSkills(now?.skills),
    tmpattrs: readAttrs(rolled?.attrs),
    tmprefine: readAttrs(rolled?.attrsPlus),
    tmpskills: readSkills(rolled?.skills),
  };
  return Object.assign(record, { isRune: true as const, tpl, data }) as Stone;
}

/** The item of a stone, whether it comes by itself, as an entry of the bag or in a hero's place. */
export function itemOf(stone: ItemInfo): StoneItem {
  const entry = (stone.info ?? stone) as ItemInfo;
  return (entry.baseInfo ? entry : entry.data) as StoneItem;
}

export const levelRow = (level: number): StoneLevel | undefined =>
  level ? QueryTools.findTpl(level, "mydb_fuwendengji_tbl") : undefined;

const stateOf = ({ data: { lev, attrs, refine } }: Stone): StoneState => ({ lev, attrs, refine });

/** What stones give to whoever wears them. */
export const attributesOf = (stones: readonly Stone[]): Pair[] => stoneAttributes(stones.map(stateOf), levelRow);
