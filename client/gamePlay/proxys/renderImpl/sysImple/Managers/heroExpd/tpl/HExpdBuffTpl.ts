import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A rare item: it strengthens the heroes until the expedition ends. */
export class HExpdBuffTpl extends rowsOf({
  id: int("主键"),
  grpID: int("锦囊ID"),
  name: text("锦囊名称"),
  desc: text("技能描述"),
  icon: text("锦囊图标"),
  /** From 1 up. */
  quality: int("锦囊等级"),
  /** Whom the buff helps: everybody, a job or a camp. */
  targetType: int("作用目标"),
  skillInfo: text("附带技能"),
}) {}

export type RareItemRow = RowOf<HExpdBuffTpl>;

declare global {
  interface TplRows {
    mydb_ExpeditionSkill_tbl: RareItemRow;
  }
}
