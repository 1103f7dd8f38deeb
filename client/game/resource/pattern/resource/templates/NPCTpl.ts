/*
 * Binds the fields of one table to its headings and converts each cell as a row is first read;
 * rows are then shared, so a caller must copy one before changing it.
 */
import { int, type RowOf, rowsOf, text } from "./columns";

/** People of the world map. */
export class NPCTpl extends rowsOf({
  id: int("NpcID"),
  NPCName: text("NpcName"),
  type: int("NpcType"),
  npcType: int("活动类型"),
  title: text("Title"),
  topEffectID: int("头顶特效"),
  desContent: text("NPC描述"),
  isShowInMap: int("小地图是否显示NPC"),
  dialog: text("NpcDialog"),
  mapName: text("MapName"),
  mapId: int("MapID"),
  modelId: text("ModelID"),
  headId: int("HeadID"),
  gridX: int("PointX"),
  gridY: int("PointY"),
  dir: int("Direct"),
  scriptId: int("ScriptID"),
  shopId: int("ShopID"),
  monsterName: text("MonsterName"),
  npcSpeak: text("NPC说话"),
  npcIcon: int("半身像"),
  gameActionID: int("行为"),
  proxyMonID: int("挂接怪物ID"),
  img: text("头顶称号"),
  scaleModel: int("模型控制"),
  deleted: int("deleted"),
}) {}

declare global {
  interface TplRows {
    /**
     * RowOf infers the row from the class, so a changed column list reaches the callers' types by
     * itself.
     */
    mydb_npcgen_tbl: RowOf<NPCTpl>;
  }
}
