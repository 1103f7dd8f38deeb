import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What a collection of hero skins gives, by its level. */
export class FeatureCollectTpl extends rowsOf({
  id: int("索引"),
  lev: int("等级显示"),
  attr: text("属性"),
  attr2: text("属性显示"),
  desc: text("描述"),
}) {}

declare global {
  interface TplRows {
    mydb_shizhuangdengji_tbl: RowOf<FeatureCollectTpl>;
  }
}
