/*
 * Declares a typed row for one table by pairing each field with a column heading and a converter;
 * rowsOf supplies the reading, so a field's place in the list doesn't matter.
 */
import { int, type RowOf, real, rowsOf } from "./columns";

/** Where skeleton models stand and how long their motions take. */
export class ModelConfigTpl extends rowsOf({
  id: int("id"),
  beatenAnchorX: int("锚点x轴心点"),
  beatenAnchorY: int("锚点y轴心点"),
  pivotX: int("脚底x轴心点"),
  pivotY: int("脚底y轴心点"),
  bodyHeight: int("模型身高"),
  hitAreaW: int("点击矩形宽"),
  hitAreaH: int("点击矩形高"),
  attack: real("attack"),
  attack1_1: real("attack1_1"),
  attack1_2: real("attack1_2"),
  attack1_3: real("attack1_3"),
  attack2: real("attack2"),
  hit: real("hit"),
  idle: real("idle"),
  skill: real("skill"),
  beaten: real("beaten"),
  bored: real("bored"),
  die: real("die"),
  cast1: real("cast1"),
  cast2: real("cast2"),
  cast3: real("cast3"),
  cast4: real("cast4"),
  run: real("run"),
}) {}

declare global {
  interface TplRows {
    /**
     * With this entry TplTable.getTbl gives typed rows for the literal table name; without it they
     * would be typed as PlainRow.
     */
    mydb_moxingshuju_tbl: RowOf<ModelConfigTpl>;
  }
}
