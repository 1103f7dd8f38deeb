import { int, type RowOf, rowsBy, text } from "./columns";

/** Settings of skeleton effects, one entry for each motion of an id. */
export class EffectConfigTpl extends rowsBy("motion", {
  id: int("特效编号"),
  motion: text("特效子名称"),
  pivotX: int("x轴心点"),
  pivotY: int("y轴心点"),
  cycleTime: int("周期"),
  addBlend: int("使用叠加效果"),
}) {}

declare global {
  interface TplRows {
    mydb_texiaocanshu_tbl: RowOf<EffectConfigTpl>;
  }
}
