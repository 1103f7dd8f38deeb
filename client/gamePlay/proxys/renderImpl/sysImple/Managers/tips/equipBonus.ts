import type { EquipRow, RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { type Attr, AttrType } from "../attr/AttrType";
import { CardCamp } from "../card/type/CardCamp";

/** An attribute with a remark beside it. */
export interface NotedAttr extends Attr {
  /** Attributes of gems that are not in force yet, below level 10, are grey. */
  markAttr?: { text: string; color: string; lev: number };
}

type GemRow = RowIn<"mydb_baoshishuxing_tbl">;

const IN_FORCE = "#50bc83";
const NOT_IN_FORCE = "#878787";

/** From this level on a gem shows what the last level of its line adds, which is in force at that level only. */
const FIRST_SPECIAL = 7;
export const LAST_LEVEL = 10;

/** What a piece gives by itself, with what its camp's mark adds to it; that counts only for heroes of the camp. */
export function baseAttrs(row: EquipRow, mark: number, heroCamp?: number): NotedAttr[] {
  const bonus = mark >= 0 ? AttrType.splitAsObj(row.markAttr, "|", "_") : {};
  const color = heroCamp === mark ? IN_FORCE : NOT_IN_FORCE;
  return row.attrArr.map(attr => {
    const more = bonus[attr.type];
    if (!more) return attr;
    const text = `(+${AttrType.toStr(attr.type, more)} ${CardCamp.getNameTitle(mark, false)}加成)`;
    return { ...attr, markAttr: { text, color, lev: LAST_LEVEL } };
  });
}

/** The gem of the same line whose special attributes are shown: the rows of a line are numbered by level. */
export const specialGem = ({ id, lev }: GemRow): number => (lev >= FIRST_SPECIAL ? id - lev + LAST_LEVEL : id);

/** What a gem gives, with the special attributes of its line. */
export function gemAttrs({ attr, lev }: GemRow, special: readonly Attr[]): NotedAttr[] {
  const markAttr = {
    text: "(10级宝石特殊属性)",
    color: lev >= LAST_LEVEL ? IN_FORCE : NOT_IN_FORCE,
    lev,
  };
  const list: NotedAttr[] = [...attr];
  AttrType.addAttrs(list, special);
  return list.map(entry => (special.some(({ type }) => type === entry.type) ? { ...entry, markAttr } : entry));
}
