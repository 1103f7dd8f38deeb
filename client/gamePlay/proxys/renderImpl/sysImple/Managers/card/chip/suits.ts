import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ItemRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { type CurioSuit, countSuits } from "#client/gamePlay/rules/curios";
import type { Chip } from "./chip";

/** A suit that a hero has begun to complete. */
export interface ReachedSuit {
  /** Its lowest tier. */
  tpl: CurioSuit;
  wearNum: number;
  /** One of its curios. */
  baseInfo: ItemRow;
  name: string;
}

/** The tiers of a suit, the lowest first. */
export const tiersOf = (suit: number): CurioSuit[] =>
  (QueryTools.getTplList("mydb_gudongtaozhuang_tbl") ?? []).filter(({ suitID }) => suitID === suit);

/** The suits of which there are enough for a tier. */
export const reachedSuits = (chips: readonly Chip[]): ReachedSuit[] =>
  [...countSuits(chips.map(({ chipTpl }) => chipTpl))].flatMap(([suit, wearNum]) => {
    const tpl = tiersOf(suit).find(({ needNum }) => wearNum >= needNum);
    const first = chips.find(({ chipTpl }) => chipTpl.suitID === suit)!;
    return tpl ? [{ tpl, wearNum, baseInfo: first.baseInfo, name: first.chipTpl.suitName }] : [];
  });
