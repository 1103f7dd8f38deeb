import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";

/** The peaches of a tree, from the first to be won. */
export const peachesOf = (tree: number) =>
  (QueryTools.getTplList("mydb_pantaoyuan_tbl") ?? []).filter(({ treeIndex }) => treeIndex === tree);

/** The level of a tree; 0 for none. */
export const levelOf = (tree: number): number => peachesOf(tree)[0]?.lev ?? 0;
