import { int, type RowOf, rowsOf, shortName, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The battles that there are: where, how long, and which feature they belong to. */
export class InsTpl extends rowsOf({
  id: int("副本id"),
  mapID: int("地图id"),
  maxRound: int("最大回合"),
  /** One of `MapActType`. */
  mapActType: int("活动地图类型"),
  bgm: text("地图音乐"),
  typeName: text("副本名称"),
  totalName: text("副本名称"),
  name: shortName("副本名称"),
  /** The picture of the battlefield. */
  mapRes: int("地图资源"),
  /** Whose result is asked for at the end. */
  combatType: int("结算类型"),
  /** Monsters that join the player's side: "monster_position|monster_position". */
  robotInfo: text("助手怪"),
  /** The monsters' words before the first round: their positions, and "bubble_text" for each. */
  speakPos: text("喊话位置"),
  speakWords: text("喊话内容id"),
  showDes: int("天命生效"),
  balanceMode: int("启用天平模式"),
}) {}

export type InsInfo = RowOf<InsTpl>;

declare global {
  interface TplRows {
    mydb_fightins_tbl: InsInfo;
  }
}
