import { world } from "#client/game/acg/logic/world";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { lastFateLevel } from "#client/gamePlay/rules/fates";
import { SysRef } from "#sys/SysRef";

export type Recipe = RowIn<"mydb_ronghe_tbl">;

export const allRecipes = (): Recipe[] => QueryTools.getTplList("mydb_ronghe_tbl") ?? [];

/** The recipe for a pair, in either order. */
export const findRecipe = (one: number, other: number): Recipe | undefined =>
  allRecipes().find(
    ({ fateID_1, fateID_2 }) => (fateID_1 === one && fateID_2 === other) || (fateID_1 === other && fateID_2 === one),
  );

/** What else is needed, and what the player has of it. */
export function stuffOf({ fuseStuff: [stuff] }: Recipe): { item: number; needed: number; owned: number } {
  return { item: stuff.type, needed: stuff.value, owned: world.data.bag.getItemCountByBaseId(stuff.type) };
}

export function hasStuff(recipe: Recipe): boolean {
  const { needed, owned } = stuffOf(recipe);
  return owned >= needed;
}

/** Whether both fates lie in the bag, one of them at its last level. */
export function hasParts({ fateID_1, fateID_2 }: Recipe): boolean {
  const bag = [...SysRef.fateManager.Bag.values()];
  const has = (id: number, least = 1): boolean => bag.some(({ baseId, level }) => baseId === id && level >= least);
  return has(fateID_1) && has(fateID_2) && (has(fateID_1, lastFateLevel) || has(fateID_2, lastFateLevel));
}

/** Whether there is something to fuse. */
export const canFuse = (): boolean => allRecipes().some(recipe => hasParts(recipe) && hasStuff(recipe));
