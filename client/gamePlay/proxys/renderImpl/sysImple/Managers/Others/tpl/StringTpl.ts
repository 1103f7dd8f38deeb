import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";

/** Longer texts of many screens, with the markup of tables. */
export class StringTpl extends rowsOf({
  serial: int("序号"),
  content: text("内容"),
}) {
  /** A text as rich text, empty when there is none. */
  static getTipStr(id: number): string {
    return StrTools.formatHTML(TplTable.getTbl("mydb_String_tbl").getTplInfo(id)?.content ?? "");
  }

  /** The texts of a row that holds several; one empty text when there is none. */
  static getTexts(id: number): string[] {
    return (QueryTools.findTpl(id, "mydb_String_tbl")?.content ?? "").split("|");
  }
}
