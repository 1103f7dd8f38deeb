import { type Pair, readPairs } from "#client/game/resource/format/lists";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";

/** What a recipe takes. */
export const materialsOf = ({ cost }: RowIn<"mydb_hecheng_tbl">): Pair[] => readPairs(cost);
