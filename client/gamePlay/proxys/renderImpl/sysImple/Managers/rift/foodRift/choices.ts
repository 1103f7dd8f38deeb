import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ChoiceRow } from "./FRiftTaskTpl";

/** The rows of a kind, or of one question or meeting; the first one has the text. */
export const choicesOf = (kind: number, group?: number): ChoiceRow[] =>
  (QueryTools.getTplList("mydb_shenjiedati_tbl") ?? [])
    .filter(row => row.type === kind && (group === undefined || row.group === group))
    .sort((one, other) => one.id - other.id);
