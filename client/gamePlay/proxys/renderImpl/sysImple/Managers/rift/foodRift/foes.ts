import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { MonsterRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { guardsOf } from "#client/gamePlay/rules/dreamland";
import type { FloorRow } from "./FRiftTpl";

/** So many guards stand on a floor; behind them comes the boss. */
export const GUARDS = 4;
/** Whole lives, as messages tell them. */
export const WHOLE = 10_000;

/** A guard of the floor, or its boss. */
export interface Foe {
  tpl: MonsterRow;
  /** The picture of his wreath. */
  borderRes: string;
  /** What is left of him; nothing before the server has told. */
  insData?: netData.stBaseItemInfo;
  /** The boss, once nobody guards him any more. */
  boss?: boolean;
}

/** The guards of a floor in their order, and its boss. */
export function foesOf(floor: FloorRow): Foe[] {
  const borders = floor.borderRes.split("|");
  const ids = [...guardsOf(floor).map(({ type }) => type), floor.bossID];
  return ids.map((id, index) => ({ tpl: QueryTools.getTpl(id, "mydb_monster_tbl")!, borderRes: borders[index] }));
}

export const isAlive = ({ insData }: Foe): boolean => (insData?.itemcount ?? 0) > 0;
