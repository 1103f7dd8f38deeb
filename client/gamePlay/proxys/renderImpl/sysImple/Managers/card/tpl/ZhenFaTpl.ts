import type { Pair } from "#client/game/resource/format/lists";
import { int, pairs, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";

/** What the formation arrays give to the places of a line-up, a row a level. */
export class ZhenFaTpl extends rowsOf({
  index: int("主键"),
  type: int("阵法类型"),
  attr0: pairs("位置属性0"),
  attr1: pairs("位置属性1"),
  attr2: pairs("位置属性2"),
  attr3: pairs("位置属性3"),
  attr4: pairs("位置属性4"),
  attr5: pairs("位置属性5"),
  lev: int("等级"),
  name: text("阵法名称"),
}) {}

export type ArrayRow = RowOf<ZhenFaTpl>;

declare global {
  interface TplRows {
    mydb_zhenfa_tbl: ArrayRow;
  }
}

/** The levels of an array, from 1 on. */
export const levelsOf = (type: number): ArrayRow[] =>
  (QueryTools.getTplList("mydb_zhenfa_tbl") ?? []).filter(row => row.type === type);

export const attributesOf = (row: ArrayRow | undefined, place: number): readonly Pair[] =>
  row?.[`attr${place}` as "attr0"] ?? [];

/** What an array of a level gives to a place; nothing when there is no such array, level or place. */
export function attributesAt(type: number, level: number, place: number): readonly Pair[] | undefined {
  const row = type && place >= 0 ? levelsOf(type).find(({ lev }) => lev === level) : undefined;
  return row && attributesOf(row, place);
}
