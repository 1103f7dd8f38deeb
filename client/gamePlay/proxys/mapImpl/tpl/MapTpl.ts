/*
 * Declares the columns of the map table, from which both the reader and the type of a row are
 * derived. Other code relies on the field names: Screen takes the folder of a map's pictures from
 * `resID` and lets the player walk by hand when `canOperMove` isn't 0. The global declaration ties
 * the row type to the table's name.
 */
import {
  column,
  int,
  type RowOf,
  rowsOf,
  shortName,
  text,
} from "#client/game/resource/pattern/resource/templates/columns";

/**
 * Any number but 0 is true; an empty cell parses to NaN and so gives false, as "0" does.
 */
const flag = (heading: string) => column(heading, cell => Boolean(Number.parseInt(cell, 10)));

/** The maps of the world: what each is made of and what is allowed there. */
export class MapTpl extends rowsOf({
  id: int("MapID"),
  origName: text("MapName"),
  name: shortName("MapName"),
  resID: text("MapFileName"),
  type: int("MapType"),
  resMapID: int("ResurPointMapID"),
  resCoordX: int("ResurPointX"),
  resCoordY: int("ResurPointY"),
  serverIndex: int("MapServerIndex"),
  huntRoutine: text("路点|Theroadpoint"),
  reqLev: int("等级限制"),
  transType: int("传送类型"),
  transCoordX: int("传送点坐标X"),
  transCoordY: int("传送点坐标Y"),
  reqVIP: int("地图VIP需求"),
  huntLev: text("地图练级等级区间|LevelRange"),
  desc: text("地图概述|Desc"),
  reliveCD: int("原地复活CD时间"),
  spType: int("特殊地图标示"),
  dungeonType: int("副本类型1"),
  canGotoOtherFB: flag("是否可以传入其他副本|Crfb"),
  canReturnTown: flag("回城限制"),
  resAtDiePlace: flag("原地复活"),
  canPopEvent: int("是否活动弹框|Bombbox"),
  actID: int("活动地图类型"),
  transCD: int("BOSS地图传送CD"),
  returnMainTown: int("退出副本回主城"),
  collideMon: int("怪物是否碰撞|Impact"),
  collideRole: int("人与人是否碰撞"),
  radarRes: text("对应当前地图ID|MinimapID"),
  screening: int("是否提示玩家屏蔽"),
  canOperMove: int("可手动移动"),
  autoHunt: int("是否自动挂机"),
  enterTipRes: text("BOSS房间提示"),
  mapMusic: text("背景音乐"),
  troopsAtkSameAim: int("多角色独立挂机"),
  paragLower: int("转生等级"),
  paragUpper: int("转生等级上限"),
}) {}

declare global {
  interface TplRows {
    mydb_mapinfo_tbl: RowOf<MapTpl>;
  }
}
