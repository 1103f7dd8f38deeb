import { int, type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** The gates between maps: the cell of each and the cell where one arrives. */
export class MapGateTpl extends rowsOf({
  id: int("ID"),
  mapId: int("SrcMapID"),
  gateX: int("SPointX"),
  gateY: int("SPointY"),
  dMapId: int("DstMapID"),
  dGateX: int("DPointX"),
  dGateY: int("DPointY"),
  effID: int("传送门特效ID|PortalID"),
  iconID: int("传送ICON的ID"),
  type: int("特殊传送点"),
  deleted: int("delete"),
}) {}

export type MapGateRow = RowOf<MapGateTpl>;

declare global {
  interface TplRows {
    mydb_mapgate_tbl: MapGateRow;
  }
}
