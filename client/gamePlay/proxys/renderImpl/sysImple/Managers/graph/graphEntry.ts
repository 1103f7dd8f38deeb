import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ItemRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Inscription } from "#client/gamePlay/rules/inscriptions";
import { AttrType } from "../attr/AttrType";
import { readSkill, type StoneSkill } from "../Rune/stone";

/** An inscription with its rows. Without a number of its own it lies in nobody's bag. */
export interface GraphEntry {
  onlyId?: number;
  baseInfo: ItemRow;
  tpl: Inscription;
}

/** One that fits a place of the page in view. */
export interface PlaceEntry extends GraphEntry {
  /** The page has as many of its kind as it takes. */
  isFull?: boolean;
}

/** One of the player's. */
export type Graph = GraphEntry & netData.stMingwenInfo;

let items: ReadonlyMap<number, ItemRow> | undefined;

/** The item that stands for an inscription. */
function itemOf(id: number): ItemRow | undefined {
  items ??= new Map((QueryTools.getTplList("mydb_item_base_tbl_utf8") ?? []).map(row => [row.graphID, row]));
  return items.get(id);
}

/** An inscription of the tables; nothing when one of them lacks it. */
export function findEntry(id: number): GraphEntry | undefined {
  const tpl = QueryTools.findTpl(id, "mydb_mingwen_tbl");
  const baseInfo = itemOf(id);
  return tpl && baseInfo && { tpl, baseInfo };
}

/** The skills of a great work. */
export const skillsOf = ({ skill }: Inscription): StoneSkill[] =>
  skill.map(({ type, value }) => readSkill(type, value));

/** What an inscription is worth: its attributes, and the skills that it has. */
export const scoreOf = (tpl: Inscription): number =>
  AttrType.getCPByAttrs(tpl.attr) + skillsOf(tpl).reduce((sum, { baseInfo }) => sum + (baseInfo?.bonusCP ?? 0), 0);

/** The types in the order of their tabs: the great works come last. */
export const typeTabs: readonly number[] = [1, 2, 3, 5, 4];
