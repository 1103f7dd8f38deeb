import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroRow } from "#client/gamePlay/proxys/logicImpl/rows";

/** A family's form at a star, or its first one. */
export const findForm = (family: number, star?: number): HeroRow | undefined =>
  QueryTools.getTplList("mydb_cardobj_tbl")?.find(
    row => row.sign === family && (star === undefined || row.star === star),
  );
