import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { divineSkill } from "#client/gamePlay/rules/divineGear";

/** The skills that divine gear can have. */
export class SZSkillTpl extends rowsOf(divineSkill) {}

declare global {
  interface TplRows {
    mydb_superweaponskill_tbl: RowOf<SZSkillTpl>;
  }
}
