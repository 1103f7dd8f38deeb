import { int, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";

/** A place on a hero that opens with his level or his star. */
export class FateGridTpl extends rowsOf({
  id: int("索引ID"),
  /** Its number among those of its type. */
  gid: int("格子索引"),
  type: int("类型"),
  star: int("需要星级"),
  lev: int("需要等级"),
}) {}

/** What there are places for. */
export const placeTypes = { fate: 0, stone: 1, skill: 2, deputy: 3, fairyFate: 4, curio: 5 } as const;

/** All places of a type, in order. */
export const placesOf = (type: number): RowIn<"mydb_opengrids_tbl">[] =>
  (QueryTools.getTplList("mydb_opengrids_tbl") ?? []).filter(row => row.type === type);
