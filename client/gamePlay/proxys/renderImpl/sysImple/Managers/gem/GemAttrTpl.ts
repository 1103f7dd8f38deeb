import { column } from "#client/game/resource/format/columns";
import { readPairs } from "#client/game/resource/format/lists";
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { gemKind } from "#client/gamePlay/rules/gems";

/** A skill of a gem. Its row is looked up when somebody reads it: the tables come in any order. */
class GemSkill {
  constructor(
    readonly dwBaseId: number,
    readonly dwLevel: number,
  ) {}

  get baseInfo() {
    return QueryTools.findTpl(this.dwBaseId, "mydb_skillinfo_tbl")?.[this.dwLevel];
  }
}

const skill = column("技能", cell => readPairs(cell).map(({ type, value }) => new GemSkill(type, value)));

/** The kinds of gems. */
export class GemAttrTpl extends rowsOf({ ...gemKind, skill }) {}
