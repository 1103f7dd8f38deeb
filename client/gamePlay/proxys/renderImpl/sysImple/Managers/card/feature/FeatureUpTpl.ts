import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The levels of hero skins. */
export class FeatureUpTpl extends rowsOf({
  id: int("索引"),
  /** The skin. */
  fID: int("时装id"),
  sign: int("英雄标识"),
  lev: int("等级"),
  name: text("名称"),
  cost: text("消耗道具"),
  attr: text("属性"),
}) {}

declare global {
  interface TplRows {
    mydb_shizhuangshengji_tbl: RowOf<FeatureUpTpl>;
  }
}
