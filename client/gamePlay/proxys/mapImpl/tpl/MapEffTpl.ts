/*
 * Describes the table of map effects and groups its rows by map, since one map can have many. The
 * columns serve both to read a record and to derive the row's type, so a change there alters both.
 */
import { int, type RowFrom, type RowOf, text } from "#client/game/resource/pattern/resource/templates/columns";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";

const columns = {
  id: int("地图编号"),
  effectId: int("特效编号"),
  x: int("PointX"),
  y: int("PointY"),
  type: int("type"),
  level: int("level"),
  hidePlayer: int("HidePlayer"),
  desc: int("描述"),
  dir: int("faceto"),
  motion: text("动作"),
  deleted: int("deleted"),
};

export type MapEffRow = RowFrom<typeof columns>;

/** The effects that stand on the maps, as a list for each map. */
export class MapEffTpl extends TplBase<readonly MapEffRow[]> {
  static readonly columns = columns;

  getCustome(records: readonly string[][]): { [mapId: string]: MapEffRow[] } {
    const maps: { [mapId: string]: MapEffRow[] } = {};
    for (const record of records) {
      // The first cell must be the map's number; records for maps 5, 7, 5 give two rows under 5
      // and one under 7, in table order.
      maps[record[0]] ??= [];
      maps[record[0]].push(this.readRow(columns, record));
    }
    return maps;
  }
}

declare global {
  interface TplRows {
    mydb_MapEffect_tbl: RowOf<MapEffTpl>;
  }
}
